/*
 * Gathers contact groups and uploaded lists in the campaign request, which holds the selection. A
 * picked group enters the request at once, without a count, and the count is filled in when the
 * answer comes; if that fails, the group goes to uncounted. Selected records are compared by
 * identity and not by id, so replacing an object breaks its link with a count under way.
 */
import type { OnInit } from '@angular/core';
import { Component, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { allContactsGroup } from '../../composer/group-messages/all-contacts-group';
import { runLater } from '../../core/lifecycle/run-later';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../core/text/pipes/plural-pipe';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmDropdown } from '../../kit/inputs/dropdowns/vlm-dropdown';
import type { UploadedRecipients } from '../campaign-records';
import { P2pCampaignWizardService } from './campaign-wizard-service';
import type { P2pCampaignRequest } from './p2p-campaign-request';

/** Collects the groups and lists that get a campaign. */
@Component({
  selector: 'vlm-campaign-recipients',
  imports: [FormsModule, NumberPipe, PluralPipe, VlmDropdown, VlmSpinner],
  templateUrl: './campaign-recipients.html',
  styleUrl: './campaign-recipients.scss',
})
export class CampaignRecipients implements OnInit {
  readonly request = input.required<P2pCampaignRequest>();
  readonly isSubmitted = input.required<boolean>();

  private readonly lookupApiService = inject(LookupApiService);
  private readonly p2pCampaignWizardService = inject(P2pCampaignWizardService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly selectedGroup = signal<ContactGroup | undefined>(undefined);
  /** Groups whose members could not be counted. */
  protected readonly uncounted = signal<readonly ContactGroup[]>([]);

  ngOnInit(): void {
    void this.loadGroups();
  }

  protected pickGroup(group: ContactGroup): void {
    this.selectedGroup.set(group);
    // The picker is ready for the next one.
    runLater(() => this.selectedGroup.set(undefined));
    // A copy for each pick gives it an identity of its own, so a group picked twice makes two
    // records. The count starts as unknown.
    const picked = { ...group, groupMembersCount: undefined };
    // Must come before the count, whose answer is filled into a record that is already selected.
    this.request().selectedGroups.update((groups) => [...groups, picked]);
    void this.count(picked);
  }

  protected removeGroup(group: ContactGroup): void {
    // Of two picks of the same group, this removes just the one that was clicked.
    this.request().selectedGroups.update((groups) => groups.filter((other) => other !== group));
  }

  protected removeList(list: UploadedRecipients): void {
    this.request().uploadedRecipients.update((lists) => lists.filter((other) => other !== list));
  }

  protected upload(): void {
    // Announces the wish to upload through the wizard service; no file is handled here.
    this.p2pCampaignWizardService.notifyWizardState('action:upload-select');
  }

  /** The group may have been removed, and picked again, before its answer comes: each time it is another record. */
  protected async count(group: ContactGroup): Promise<void> {
    // A group that failed before loses its mark when counting starts again, so it cannot be listed
    // twice.
    this.uncounted.update((groups) => groups.filter((other) => other !== group));
    try {
      // The entry for all contacts is counted by the campaign's location, other groups by their
      // id.
      const groupMembersCount = group.isAllContacts
        ? await this.lookupApiService.getEligibleContactsCount(this.request().locationId)
        : await this.lookupApiService.getGroupMembersCount(group.id);
      // Say a group is picked, removed and picked again: the late answer to the first pick matches
      // no record, and the second waits for its own. A match is replaced by a new object that
      // carries the count.
      this.request().selectedGroups.update((groups) =>
        groups.map((other) => (other === group ? { ...group, groupMembersCount } : other)),
      );
    } catch (error) {
      // Nobody needs to hear that a group could not be counted after it was removed, and it must
      // not enter uncounted.
      if (!this.request().selectedGroups().includes(group)) return;
      this.uncounted.update((groups) => [...groups, group]);
      const headline = group.isAllContacts
        ? 'There was error eligible contacts count.'
        : 'There was an error counting the members of the group.';
      this.vlmNotificationService.showFailure(headline, error);
    }
  }

  private async loadGroups(): Promise<void> {
    try {
      const groups = await this.lookupApiService.getGroupsForLocation(this.request().locationId);
      // The entry for all contacts is put in front of the loaded groups. If loading fails, this
      // line is not reached, so that entry is not added either.
      this.request().groups.set([allContactsGroup, ...groups]);
    } catch (error) {
      this.vlmNotificationService.showFailure('There was error loading groups.', error);
    }
  }
}
