import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { VlmUserPicture } from '../../kit/media/vlm-user-picture';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { VlmComposeMessageDialog } from '../../messaging';
import { AppBusService } from '../../session/bus/app-bus-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { HelpSectionComponent } from '../help/help-section';
import { NumbersSelectorComponent } from '../numbers/numbers-selector';
import { UserProfileFlayoutComponent } from '../profile/user-profile-flayout';

/** Across the top of every page of the portal. */
@Component({
  selector: 'vlm-portal-header',
  imports: [
    HelpSectionComponent,
    NumbersSelectorComponent,
    UserProfileFlayoutComponent,
    VlmButton,
    VlmComposeMessageDialog,
    VlmPopper,
    VlmPopperTooltip,
    VlmUserPicture,
  ],
  templateUrl: './portal-header.html',
  styleUrl: './portal-header.scss',
  host: { role: 'banner', '[class.vlm-in-thread]': 'hideMobileCompose()' },
})
export class PortalHeaderComponent {
  private readonly appBusService = inject(AppBusService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly navigationEnd = toSignal(this.navigationService.onNavigationEnd$);

  protected readonly profile = computed(() => this.permissionsService.userProfile);
  protected readonly isHelpOpened = signal(false);
  /** A conversation takes the whole of a phone's screen. */
  protected readonly hideMobileCompose = computed(
    () => !!this.navigationEnd() && this.navigationService.isUserInTheThreadPath(),
  );

  toggleLeftMenu(): void {
    this.appBusService.onToggleLeftMenu();
  }

  toggleHelp(isOpened: boolean): void {
    this.isHelpOpened.set(isOpened);
  }
}
