import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { madeOnce } from '../../core/api/made-once';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { attempt } from '../../kit/requests/attempt';
import { GroupsApiService } from './api/groups-api-service';

export interface NewGroupData {
  locationId: LocationId;
  /** Those who join the group at once. */
  contactIds?: ContactId[];
  /** Called once the group is there, also when the user has closed the dialog by then. */
  onCreated: () => void;
}

/** Asks for the name of a new group and creates it; answers the group, or true when contacts have joined it. */
@Component({
  selector: 'vlm-new-group-dialog',
  imports: [FormsModule, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header header="Create Group" />
    <form #form="ngForm" (ngSubmit)="create()">
      <vlm-dialog3-body>
        <vlm-md-input name="name" label="Name" smaxlength="64" required [(ngModel)]="name" />
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Create Group"
        [primaryDisabled]="form.submitted && form.invalid"
        [primaryLoading]="creating.busy()"
      />
    </form>
  `,
})
export class NewGroupDialogComponent extends DialogBase<NewGroupData, ContactGroup | true> {
  private readonly api = inject(GroupsApiService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly make = madeOnce();
  protected readonly creating = attempt('Manager');
  protected readonly name = signal('');

  protected async create(): Promise<void> {
    const name = this.name();
    const { locationId, contactIds, onCreated } = this.data;
    if (!name) return;
    const find = async () => {
      const { data } = await this.lookupApiService.getContactGroups(locationId);
      const group = data.find((each) => each.name === name);
      if (!group) return undefined;
      // An older one of that name has other members.
      const { groupMembers, optOuts } = await this.api.getGroupDetails(group.id);
      if (groupMembers + optOuts !== (contactIds?.length ?? 0)) return undefined;
      return contactIds ? true : group;
    };
    const create = async () => {
      if (!contactIds) return this.api.addContactGroup(locationId, name);
      await this.api.createGroupAddContacts(locationId, contactIds, name);
      return true;
    };
    const group = await this.creating.run(
      'There was error creating group.',
      () => this.make(create, find),
      undefined,
      locationId,
    );
    if (!group) return;
    onCreated();
    this.answer(group);
  }
}
