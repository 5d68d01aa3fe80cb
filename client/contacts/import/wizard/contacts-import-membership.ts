/*
 * Offers two picker menus, one for groups and one for tags, and keeps what is chosen in the shared
 * request. Each menu loads its entries through a function passed to it, and its selector learns
 * from the computed ids what is already chosen. An added choice goes into the request, from which
 * both the ids and the lists under the menus follow.
 */
import { Component, computed, inject, model } from '@angular/core';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { ContactGroupSelectorComponent } from '../../pickers/contact-group-selector';
import { ContactTagSelectorComponent } from '../../pickers/contact-tag-selector';
import { PickerMenu } from '../../pickers/picker-menu';
import type { ContactsImportRequest } from '../contacts-import-request';

const idsOf = (entries: readonly { id: number }[]) => entries.map(({ id }) => id);

/** Chooses the groups that imported contacts join and the tags that they get. */
@Component({
  selector: 'vlm-contacts-import-membership',
  imports: [ContactGroupSelectorComponent, ContactTagSelectorComponent, PickerMenu],
  template: `
    <div>
      <vlm-picker-menu #groupMenu caption="Add to a Group" failure="There was error loading groups." [load]="getGroups">
        <ng-template #picker let-all>
          <vlm-contact-group-selector
            [allGroups]="all"
            [existGroupsIds]="existGroupIds()"
            [displayAdded]="true"
            [hideHeader]="true"
            (onCancel)="groupMenu.close()"
            (onAdd)="add({ groups: $event }); groupMenu.close()"
          />
        </ng-template>
      </vlm-picker-menu>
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
      <vlm-picker-menu #tagMenu caption="Add Contact Tags" failure="There was error loading tags." [load]="getTags">
        <ng-template #picker let-all>
          <vlm-contact-tag-selector
            [allTags]="all"
            [existTagIds]="existTagIds()"
            [displayAdded]="true"
            [hideHeader]="true"
            (onCancel)="tagMenu.close()"
            (onAdd)="add({ tags: $event }); tagMenu.close()"
          />
        </ng-template>
      </vlm-picker-menu>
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
export class ContactsImportMembership {
  readonly request = model.required<ContactsImportRequest>();

  private readonly lookupApiService = inject(LookupApiService);
  /**
   * Derived from the request and not kept apart, so a group that the wizard has set beforehand
   * counts as chosen too.
   */
  protected readonly existGroupIds = computed(() => idsOf(this.request().groups));
  protected readonly existTagIds = computed(() => idsOf(this.request().tags));
  /**
   * An arrow function, because the template passes it on as a value and a plain method would lose
   * its this. The groups come wrapped in data, which is taken out here, while the tags are passed
   * on as they come.
   */
  protected readonly getGroups = async () =>
    (await this.lookupApiService.getContactGroups(this.request().locationId)).data;
  protected readonly getTags = () => this.lookupApiService.getContactTags(this.request().locationId);

  /**
   * The template passes either groups or tags, and the other list stays as it was. The given list
   * replaces the old one and is not merged: with groups 3 and 5 chosen, adding [5, 8] leaves 5 and
   * 8. The selector must therefore emit each entry that is to stay.
   */
  protected add(chosen: Partial<ContactsImportRequest>): void {
    this.request.update((request) => ({ ...request, ...chosen }));
  }
}
