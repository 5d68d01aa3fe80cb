/*
 * Leads through the import in a dialog, showing one step at a time. The wizard service holds the
 * current step, and the steps move it on by actions; the template only follows it. The request
 * signal is created here and passed from step to step, so each finds what the earlier ones have
 * filled in. A cancel action ends the dialog, and closing the dialog sends a cancel action.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { VlmDialog3Header } from '../../../kit/dialogs/frame/vlm-dialog3-header';
import type { ContactsImportRequest } from '../contacts-import-request';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';
import { ContactsDetailedImportStartComponent } from '../detailed/contacts-detailed-import-start';
import { ContactsDetailedMapColumnsComponent } from '../detailed/contacts-detailed-map-columns';
import { ContactsDetailedPerformComponent } from '../detailed/contacts-detailed-perform';
import { ContactsImportMapColumnsComponent } from './contacts-import-map-columns';
import { ContactsImportModeSelectorComponent } from './contacts-import-mode-selector';
import { ContactsImportPerformComponent } from './contacts-import-perform';
import { ContactsQuickImportStartComponent } from './contacts-quick-import-start';

export interface ContactsImportData {
  locationId: LocationId;
  /** The group that the contacts are meant for. */
  groupId?: number;
  groupName?: string;
}

/**
 * The keys are the first parts of the step names, by which the header finds its title.
 */
const kinds = { mode: 'Import', quick: 'Quick Import', detailed: 'Detailed Import' };

/** Takes contacts over from a file or a list of numbers, step by step. */
@Component({
  selector: 'vlm-contacts-import-wizard',
  imports: [
    ContactsDetailedImportStartComponent,
    ContactsDetailedMapColumnsComponent,
    ContactsDetailedPerformComponent,
    ContactsImportMapColumnsComponent,
    ContactsImportModeSelectorComponent,
    ContactsImportPerformComponent,
    ContactsQuickImportStartComponent,
    VlmDialog3Header,
  ],
  template: `
    <vlm-dialog3-header [header]="header()" />
    @switch (mode()) {
      @case ('mode-selector') {
        <vlm-contacts-import-mode-selector />
      }
      @case ('quick-import-start') {
        <vlm-contacts-quick-import-start [isMobile]="isMobile" [(request)]="request" />
      }
      @case ('quick-import-map') {
        <vlm-contacts-import-map-columns [(request)]="request" />
      }
      @case ('quick-import-perform') {
        <vlm-contacts-import-perform [request]="request()" />
      }
      @case ('detailed-import-start') {
        <vlm-contacts-detailed-import-start [(request)]="request" />
      }
      @case ('detailed-import-map') {
        <vlm-contacts-detailed-map-columns [(request)]="request" />
      }
      @case ('detailed-import-perform') {
        <vlm-contacts-detailed-perform [(request)]="request" />
      }
    }
  `,
})
export class ContactsImportWizardComponent extends DialogBase<ContactsImportData> {
  /**
   * Read once at creation: the first step and the title stay the same if the screen is resized
   * later.
   */
  protected readonly isMobile = inject(ScreenUtilService).isMobile();
  private readonly wizardService = inject(ContactsImportWizardService);
  protected readonly mode = this.wizardService.step;
  /**
   * Lives as long as the dialog, so choices outlast the single steps. A group given in the data is
   * chosen from the start; without a groupId the list begins empty.
   */
  protected readonly request = signal<ContactsImportRequest>({
    locationId: this.data.locationId,
    groups: this.data.groupId ? [{ id: this.data.groupId, name: this.data.groupName ?? '' }] : [],
    tags: [],
    updateDuplicates: true,
    contactCount: 0,
    leftOut: [],
    columns: [],
    newContactCount: 0,
    existContactCount: 0,
  });
  protected readonly header = computed(() => {
    if (this.isMobile) return kinds.quick;
    // The part before the first hyphen names the kind: 'detailed-import-map' gives 'detailed'.
    // With the group Guests the title becomes 'Detailed Import to Guests — Map Columns', while
    // 'mode-selector' without a group gives 'Import to Contacts'.
    const kind = kinds[this.mode().split('-')[0] as keyof typeof kinds];
    const title = `${kind} to ${this.data.groupId ? this.data.groupName : 'Contacts'}`;
    return this.mode() === 'detailed-import-map' ? `${title} — Map Columns` : title;
  });

  constructor() {
    super();
    const { wizardService } = this;
    // The service is not provided by this component and can still hold the step of an earlier
    // wizard, so the first step has to be set anew.
    wizardService.begin(this.isMobile ? 'quick-import-start' : 'mode-selector');
    const subscriptions = unsubscribeAll();
    subscriptions['end'] = wizardService.subscribeWizardState(({ action }) => {
      // Other actions only move the step. Cancelling answers the dialog without a result.
      if (action === 'action:cancel') this.answer();
    });
    // Whoever has left is told later how the import ended.
    subscriptions['close'] = this.modal?.closeStarted$.subscribe(() =>
      wizardService.notifyWizardState('action:cancel'),
    );
  }
}
