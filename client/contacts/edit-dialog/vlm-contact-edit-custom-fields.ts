/*
 * Shows one text input for each custom field of the contact and writes every edit back into the
 * contact model; saving is up to the parent. The values come from the contact, while the
 * definitions from the lookup cache serve only to order them. Inputs appear once the definitions
 * have settled, so they do not change places under the user.
 */
import { Component, computed, inject, input, model, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';

/** What the dashboard notes about its contacts, in the order that its managers have given it. */
@Component({
  selector: 'vlm-contact-edit-custom-fields',
  imports: [FormsModule, VlmMdInput],
  template: `
    @for (field of definitions.isLoading() ? [] : fields(); track field.id) {
      <vlm-md-input
        smaxlength="4000"
        editIcon
        [name]="'field_' + field.id"
        [label]="field.fieldLabel"
        [ngModel]="field.fieldValue"
        (ngModelChange)="change(field.id, $event)"
      />
    } @empty {
      <p>{{ definitions.isLoading() ? 'Loading…' : 'This dashboard has no custom fields.' }}</p>
    }
  `,
  styles: `
    @use './fields-grid';

    :host {
      @include fields-grid.fields-grid;
    }

    p {
      color: var(--text-muted);
    }
  `,
})
export class VlmContactEditCustomFields {
  readonly contact = model.required<ContactDetail>();
  /**
   * While this is undefined the resource stays idle and its loader does not run.
   */
  readonly locationId = input<LocationId>();

  private readonly lookupCacheService = inject(LookupCacheService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly definitions = resource({
    params: this.locationId,
    loader: async ({ params: locationId, abortSignal }) => {
      try {
        // Awaited inside the try so that a rejection is caught here. Otherwise the resource would
        // enter its error state, in which reading its value throws.
        return await this.lookupCacheService.getCustomFields(locationId);
      } catch (error) {
        // An aborted load belongs to an earlier location or a closed form, so its failure is not
        // shown.
        if (!abortSignal.aborted) {
          this.vlmNotificationService.showFailure('There was error loading contact`s details.', error);
        }
        // The fields can be filled in any order.
        return [];
      }
    },
  });
  protected readonly fields = computed(() => {
    // Until there is a value the map is empty; all places are then equal, and the stable sort
    // keeps the contact's own order.
    const places = new Map(this.definitions.value()?.map(({ id, sortIndex }) => [id, sortIndex]));
    // Fields without a definition go last. With places 7→1 and 9→0, the fields 7, 4, 9 are shown
    // as 9, 7, 4.
    const placeOf = ({ id }: { id: number }) => places.get(id) ?? Number.MAX_SAFE_INTEGER;
    return this.contact().customFields.toSorted((a, b) => placeOf(a) - placeOf(b));
  });

  protected change(id: number, fieldValue: string): void {
    // Builds a new array and a new field object, leaving the previous contact untouched for
    // comparison with the edited one.
    const customFields = this.contact().customFields.map((field) =>
      field.id === id ? { ...field, fieldValue } : field,
    );
    this.contact.update((contact) => contact.with({ customFields }));
  }
}
