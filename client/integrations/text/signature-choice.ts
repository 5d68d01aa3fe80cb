/*
 * Offers the user's own signatures in a dropdown, behind an entry for none and, where needed,
 * before one for a colleague's signature that the text already has. The parent deals in ids and
 * the dropdown in rows: the row is looked up by the id, and a choice writes its id back.
 */
import { Component, computed, inject, input, model, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { fieldsOfForm } from '../../kit/inputs/control/submitted-form';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';
import type { StoredSignature } from './stored-signature';

const noSignature = { id: 0, signature: '(None)' };

/** The signature under a text that an integration sends; 0 is none. */
@Component({
  selector: 'vlm-signature-choice',
  imports: [FormsModule, VlmMdDropdown],
  template: `
    <vlm-md-dropdown
      name="signature"
      label="Signature"
      titleField="signature"
      [items]="signatures()"
      [ngModel]="signature()"
      (ngModelChange)="signatureId.set($event.id)"
    />
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--space-4);
    }
  `,
  viewProviders: [fieldsOfForm],
})
export class SignatureChoice {
  readonly signatureId = model.required<number>();
  /** As it was opened: somebody else's signature can be kept, but is not among the user's own. */
  readonly stored = input.required<StoredSignature>();

  private readonly lookupApiService = inject(LookupApiService);
  private readonly loading = resource({ loader: () => this.lookupApiService.getAutosignaturesLookup() });
  protected readonly signatures = computed(() => {
    // Covers the time before the answer and a failed load, in which value() would throw.
    if (!this.loading.hasValue()) return [noSignature];
    const own = this.loading.value();
    const { signatureId: id, signatureOwner } = this.stored();
    // An id of 0, null or undefined needs no extra row. With own ids 3 and 5, a stored 5 adds
    // nothing, while a stored 8 adds a row that names its owner.
    const isOwn = !id || own.some((each) => each.id === id);
    const signature = `(Signature of ${signatureOwner ?? 'a colleague'})`;
    return [noSignature, ...own, ...(isOwn ? [] : [{ id, signature }])];
  });
  /**
   * Undefined as long as no row has the id, for instance while the list loads; signatureId keeps
   * its value meanwhile.
   */
  protected readonly signature = computed(() => this.signatures().find(({ id }) => id === this.signatureId()));
}
