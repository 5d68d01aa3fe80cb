import type { OnInit } from '@angular/core';
import { Component, computed, inject, model, signal, viewChild } from '@angular/core';
import type { ContactGroup } from '../../../business/contacts/contact-group';
import type { ContactTag } from '../../../business/contacts/contact-tag';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { VlmDropdownMenu } from '../../../kit/inputs/dropdowns/vlm-dropdown-menu';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { attempt } from '../../../kit/requests/attempt';
import { ContactGroupSelectorComponent } from '../../pickers/contact-group-selector';
import { ContactTagSelectorComponent } from '../../pickers/contact-tag-selector';
import type { ContactsImportRequest } from '../contacts-import-request';

const idsOf = (entries: readonly { id: number }[]) => entries.map(({ id }) => id);

/** Chooses the groups that imported contacts join and the tags that they get. */
@Component({
  selector: 'vlm-contacts-import-membership',
  imports: [ContactGroupSelectorComponent, ContactTagSelectorComponent, VlmDropdownMenu, VlmItemsSlot],
  template: `
    <div>
      <vlm-dropdown-menu #groupMenu caption="Add to a Group" (onToggle)="$event && groupSelector()?.recalc()">
        <ng-template vlmItemsSlot>
          <vlm-contact-group-selector
            [allGroups]="groups()"
            [existGroupsIds]="existGroupIds()"
            [displayAdded]="true"
            [hideHeader]="true"
            (onCancel)="groupMenu.close()"
            (onAdd)="add({ groups: $event }); groupMenu.close()"
          />
        </ng-template>
      </vlm-dropdown-menu>
      @if (request().groups.length) {
        <h4>Add to these groups:</h4>
        <ul>
          @for (group of request().groups; track group.id) {
            <li>{{ group.name }}</li>
          }
        </ul>
      }
    </div>
    <div>
      <vlm-dropdown-menu #tagMenu caption="Add Contact Tags" (onToggle)="$event && tagSelector()?.recalc()">
        <ng-template vlmItemsSlot>
          <vlm-contact-tag-selector
            [allTags]="tags()"
            [existTagIds]="existTagIds()"
            [displayAdded]="true"
            [hideHeader]="true"
            (onCancel)="tagMenu.close()"
            (onAdd)="add({ tags: $event }); tagMenu.close()"
          />
        </ng-template>
      </vlm-dropdown-menu>
      @if (request().tags.length) {
        <h4>Add these tags:</h4>
        <ul>
          @for (tag of request().tags; track tag.id) {
            <li>{{ tag.tagName }}</li>
          }
        </ul>
      }
    </div>
  `,
  styleUrl: './contacts-import-membership.scss',
})
export class ContactsImportMembership implements OnInit {
  readonly request = model.required<ContactsImportRequest>();

  private readonly lookupApiService = inject(LookupApiService);
  protected readonly groupSelector = viewChild(ContactGroupSelectorComponent);
  protected readonly tagSelector = viewChild(ContactTagSelectorComponent);
  /** Until then the group that the import was opened for is not among the chosen ones. */
  readonly loading = attempt();
  protected readonly groups = signal<readonly ContactGroup[]>([]);
  protected readonly tags = signal<readonly ContactTag[]>([]);
  protected readonly existGroupIds = computed(() => idsOf(this.request().groups));
  protected readonly existTagIds = computed(() => idsOf(this.request().tags));

  ngOnInit(): void {
    void this.getGroups();
    void this.getTags();
  }

  protected add(chosen: Partial<ContactsImportRequest>): void {
    this.request.update((request) => ({ ...request, ...chosen }));
  }

  private async getGroups(): Promise<void> {
    const { locationId, groupId } = this.request();
    const load = () => this.lookupApiService.getContactGroups(locationId);
    const answer = await this.loading.run('There was error loading groups.', load, 'groups');
    if (!answer) return;
    this.groups.set(answer.data);
    const group = answer.data.find(({ id }) => id === groupId);
    if (group && !this.existGroupIds().includes(group.id)) this.add({ groups: [...this.request().groups, group] });
  }

  private async getTags(): Promise<void> {
    const load = () => this.lookupApiService.getContactTags(this.request().locationId);
    const tags = await this.loading.run('There was error loading tags.', load, 'tags');
    if (tags) this.tags.set(tags);
  }
}
