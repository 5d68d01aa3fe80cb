/*
 * Keeps settings.includedDashboards in step with the user's selection, the list of dashboards and
 * the one on show, and leads the user through three folding steps. The record, the list and the
 * current dashboard arrive separately, and each arrival calls mapDashboards(), which acts once all
 * three are there. The save methods fold their step and call updateSettings(), while the Tab key
 * moves from step to step without it.
 */
import { DOCUMENT, NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { fromEvent } from 'rxjs';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmDropdownExpanderRtl } from '../../kit/inputs/expanders/vlm-dropdown-expander-rtl';
import { VlmHeaderSlot } from '../../kit/inputs/expanders/vlm-header-slot';
import { VlmMobileHeaderSlot } from '../../kit/inputs/expanders/vlm-mobile-header-slot';
import { VlmMobileItemsSlot } from '../../kit/inputs/expanders/vlm-mobile-items-slot';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { VlmDashboardsSelector } from '../../session/pickers/vlm-dashboards-selector';
import { SmsChatInfo } from '../page/sms-chat-info';
import { SmsChatSection } from '../sms-chat-section';
import type { SmsChatSettings } from '../sms-chat-settings';
import { includeDashboards } from './included-dashboards';
import { SmsChatDashboardLines } from './sms-chat-dashboard-lines';

/**
 * Items are compared by identity and in order, so [1, 2] and [2, 1] differ.
 */
const isSameList = <T>(a: readonly T[], b: readonly T[]) =>
  a.length === b.length && a.every((item, index) => item === b[index]);

/** Lets the visitors choose which of the business's dashboards gets their message. */
@Component({
  selector: 'vlm-sms-chat-message-routing',
  imports: [
    FormsModule,
    NgTemplateOutlet,
    SmsChatDashboardLines,
    SmsChatInfo,
    VlmButton2,
    VlmDashboardsSelector,
    VlmDropdownExpanderRtl,
    VlmHeaderSlot,
    VlmItemsSlot,
    VlmMdInput,
    VlmMobileHeaderSlot,
    VlmMobileItemsSlot,
    VlmSwitcher3,
  ],
  templateUrl: './sms-chat-message-routing.html',
  styleUrls: ['../sms-chat-section.scss', './sms-chat-message-routing.scss'],
})
export class SmsChatMessageRouting extends SmsChatSection {
  private readonly document = inject(DOCUMENT);
  private readonly permissionsService = inject(PermissionsService);

  /**
   * Setting a list with the same ids in the same order does not notify the signal's readers,
   * though the array is a new one.
   */
  protected readonly selectedIds = signal<LocationId[]>([], { equal: isSameList });
  /**
   * Empty until the subscription first delivers, which mapDashboards() takes as a sign to wait.
   */
  private dashboards = new Map<LocationId, Location>();
  private currentDashboard?: Location;
  private readonly routingExpander1 = viewChild<VlmDropdownExpanderRtl>('step1');
  private readonly routingExpander2 = viewChild<VlmDropdownExpanderRtl>('step2');
  private readonly routingExpander3 = viewChild<VlmDropdownExpanderRtl>('step3');

  override ngOnInit(): void {
    super.ngOnInit();
    this.subscriptions['dashboards'] = this.permissionsService.subscribeLocationListChanged((dashboards) => {
      this.dashboards = new Map(dashboards.map((dashboard) => [dashboard.id, dashboard]));
      this.mapDashboards();
    });
    this.subscriptions['current'] = this.permissionsService.subscribeLocationChanged((dashboard) => {
      this.currentDashboard = dashboard;
      this.mapDashboards();
    });
    // Not as a listener of the template: this section would be drawn anew at each key on the page.
    this.subscriptions['keys'] = fromEvent<KeyboardEvent>(this.document, 'keydown').subscribe((event) => {
      if (event.code === 'Tab') this.moveSteps();
    });
  }

  protected override take(settings: SmsChatSettings): void {
    // The ids must be set before the mapping, which reads them; otherwise the selection of the
    // previous record would be applied to this one.
    this.selectedIds.set(settings.includedDashboards.map(({ id }) => id));
    // The record is handed over so that the mapping works on the one being taken, whatever
    // settings() gives at this moment.
    this.mapDashboards(settings);
  }

  protected selectDashboards(ids: LocationId[] | null): void {
    this.selectedIds.set(ids ?? []);
    this.mapDashboards();
  }

  protected mapDashboards(settings = this.settings()): void {
    const { currentDashboard, dashboards } = this;
    // Whichever of the three comes last gets past this line, so their order does not matter.
    if (!settings || !currentDashboard || !dashboards.size) return;
    // The dashboard on show cannot be left out. If the selection is cleared while 2 is on show,
    // the ids go from [] to [2].
    if (!this.selectedIds().includes(currentDashboard.id)) {
      this.selectedIds.update((ids) => [...ids, currentDashboard.id]);
    }
    const included = includeDashboards(settings.includedDashboards, this.selectedIds(), dashboards);
    // includeDashboards() returns a new array each time but reuses the entries it knows. The
    // record's array is replaced only if an entry was added, dropped or moved, so an unchanged
    // list keeps its identity and is not drawn anew for nothing.
    if (!isSameList(included, settings.includedDashboards)) settings.includedDashboards = included;
  }

  /**
   * Without a name the step stays open and nothing is announced.
   */
  protected saveFieldName({ messageRoutingFieldName }: SmsChatSettings): void {
    if (!messageRoutingFieldName) return;
    this.routingExpander1()?.toggle(false);
    this.updateSettings();
  }

  /**
   * The dashboard lines write into the entries they are given, so there is nothing to copy here.
   */
  protected saveIncludedDashboards(): void {
    this.routingExpander3()?.toggle(false);
    this.updateSettings();
  }

  /** The Tab key leads on from the first and the second step. */
  private moveSteps(): void {
    // At keydown the browser has not moved the focus yet, so this looks at the element being left.
    // It matches part of a class name on that element or on one around it.
    const isIn = (name: string) => !!this.document.activeElement?.closest(`[class*="${name}"]`);
    if (isIn('step1-content')) this.moveOn(this.routingExpander1(), this.routingExpander2());
    else if (isIn('step2-content')) this.moveOn(this.routingExpander2(), this.routingExpander3());
  }

  /**
   * viewChild gives undefined while an expander is not drawn; that side is then skipped.
   */
  private moveOn(from?: VlmDropdownExpanderRtl, to?: VlmDropdownExpanderRtl): void {
    from?.toggle(false);
    to?.toggle(true);
    // The key itself may have led to something that is being folded away.
    setTimeout(() => {
      // Runs after the key has moved the focus. If it landed inside a step's content, the first
      // button in the element after that expander gets it; anywhere else the chain ends in
      // undefined and the focus stays.
      const folded = this.document.activeElement?.closest('.vlm-sms-chat__step-content');
      const next = folded?.closest('vlm-dropdown-expander-rtl')?.nextElementSibling;
      next?.querySelector<HTMLElement>('button')?.focus();
    });
  }
}
