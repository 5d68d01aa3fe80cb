import { Component, computed, inject, signal } from '@angular/core';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { VlmPopperService } from '../../kit/popups/vlm-popper-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { FavoritesService } from './favorites-service';
import { NumbersListComponent } from './numbers-list';

/** Shows the current dashboard and whether texts wait on others, and opens the list to change it. */
@Component({
  selector: 'vlm-numbers-selector',
  imports: [NumbersListComponent, VlmPopper],
  providers: [FavoritesService],
  templateUrl: './numbers-selector.html',
  styleUrl: './numbers-selector.scss',
  host: { '[class.poper-opened]': 'isOpened()' },
})
export class NumbersSelectorComponent {
  private readonly appBusService = inject(AppBusService);
  private readonly hasChangesService = inject(HasChangesService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly serverEventsService = inject(ServerEventsService);
  private readonly vlmPopperService = inject(VlmPopperService);
  private readonly subscriptions = unsubscribeAll();

  readonly listPopperId = 'vlmNumbersList';
  readonly locations = computed(() => this.permissionsService.permissions?.phoneNumbers ?? []);
  readonly currentLocation = computed(() => this.permissionsService.currentLocation);
  readonly isHIPAA = computed(() => this.permissionsService.isHIPAA);
  readonly totalNotSeenMessagesCount = computed(() => this.calculateTotalNotSeenMessages());
  /** Texts have come since the list was last looked at. */
  readonly pulseEnabled = signal(false);
  readonly isOpened = signal(false);

  constructor() {
    inject(FavoritesService);
    const { permissionsService, subscriptions } = this;
    subscriptions['updated'] = permissionsService.subscribeLocationUpdated(({ id, description }) =>
      permissionsService.changeLocation(id, { description }),
    );
    subscriptions['arrived'] = this.serverEventsService.subscribeArrivedMessageCount((location) =>
      this.messageCountsChanged(location),
    );
    subscriptions['loaded'] = this.appBusService.budgesLoaded$.subscribe((counts) => void this.applyCounts(counts));
  }

  onToggle(isOpened: boolean): void {
    this.pulseEnabled.set(false);
    this.isOpened.set(isOpened);
  }

  closeList(): void {
    this.vlmPopperService.showPopper(this.listPopperId, false);
  }

  async selectLocation({ id }: Location): Promise<void> {
    this.closeList();
    if (await this.hasChangesService.canMove()) await this.permissionsService.setCurrentLocationId(id);
  }

  messageCountsChanged({ arrivedMessagesCount }: Location): void {
    if (arrivedMessagesCount > 0) this.pulseEnabled.set(true);
  }

  calculateTotalNotSeenMessages(): number {
    return this.locations().reduce((sum, { arrivedMessagesCount }) => sum + (arrivedMessagesCount || 0), 0);
  }

  private async applyCounts(counts: Record<string, number>): Promise<void> {
    await this.permissionsService.getPermissionsAsync();
    for (const [id, count] of Object.entries(counts)) {
      const location = this.permissionsService.getLocationById(Number(id));
      const isCurrent = location?.id === this.permissionsService.currentLocationId;
      if (!location || isCurrent || location.arrivedMessagesCount === count) continue;
      this.permissionsService.changeLocation(location.id, { arrivedMessagesCount: count });
      this.messageCountsChanged({ ...location, arrivedMessagesCount: count });
    }
  }
}
