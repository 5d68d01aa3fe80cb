/*
 * Edits the tags of a contact held in a two-way model: each change makes a new contact through
 * with() and writes it back, so the parent sees it at once but nothing is stored here. The picker
 * menu loads the tags of the location, and what is picked in it comes back through addTags, which
 * also closes the menu.
 */
import { Component, computed, inject, input, model, viewChild } from '@angular/core';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { ContactTagSelectorComponent } from '../pickers/contact-tag-selector';
import { PickerMenu } from '../pickers/picker-menu';

/** The tags of the contact in the form, and a menu with those that it could have besides. */
@Component({
  selector: 'vlm-contact-edit-tags',
  imports: [ContactTagSelectorComponent, PickerMenu],
  template: `
    <ul>
      @for (tag of contact().tags; track tag.id) {
        <li class="vlm-entry" [style.--tag]="tag.tagColor">
          {{ tag.tagName }}
          <button type="button" [title]="'Remove ' + tag.tagName" (click)="removeTag(tag)">
            <i class="far fa-xmark" aria-hidden="true"></i>
          </button>
        </li>
      }
    </ul>
    <vlm-picker-menu caption="Add Tags" failure="There was error loading tags." [load]="load">
      <ng-template #picker let-all>
        <vlm-contact-tag-selector
          [hideHeader]="true"
          [allTags]="all"
          [existTagIds]="existIds()"
          (onAdd)="addTags($event)"
          (onCancel)="close()"
        />
      </ng-template>
    </vlm-picker-menu>
  `,
  styleUrl: './membership.scss',
})
export class VlmContactEditTags {
  readonly contact = model.required<ContactDetail>();
  readonly locationId = input.required<LocationId>();

  private readonly lookupApiService = inject(LookupApiService);
  private readonly menu = viewChild.required(PickerMenu);
  /**
   * Follows the contact, so the selector knows of a tag added or removed since the menu was last
   * open.
   */
  protected readonly existIds = computed(() => this.contact().tags.map(({ id }) => id));
  /**
   * An arrow function keeps this when the menu calls it, and reads the location at that time.
   */
  protected readonly load = () => this.lookupApiService.getContactTags(this.locationId());

  addTags(tags: readonly ContactTag[]): void {
    this.contact.update((contact) => contact.with({ tags: [...contact.tags, ...tags] }));
    this.close();
  }

  removeTag({ id }: ContactTag): void {
    // Tags are matched by id, not by object, so a tag from a reloaded contact is found as well.
    this.contact.update((contact) => contact.with({ tags: contact.tags.filter((tag) => tag.id !== id) }));
  }

  close(): void {
    this.menu().close();
  }
}
