import { Component, computed, inject, model, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';

const noSignature = { id: 0, signature: '(None)' };

/** The signature under a text that an integration sends; 0 is none. */
@Component({
  selector: 'vlm-signature-choice',
  imports: [FormsModule, VlmMdDropdown],
  template: `
    <vlm-md-dropdown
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
})
export class SignatureChoice {
  readonly signatureId = model.required<number>();

  private readonly lookupApiService = inject(LookupApiService);
  private readonly loading = resource({ loader: () => this.lookupApiService.getAutosignaturesLookup() });
  protected readonly signatures = computed(() => [
    noSignature,
    ...(this.loading.hasValue() ? this.loading.value() : []),
  ]);
  protected readonly signature = computed(() => this.signatures().find(({ id }) => id === this.signatureId()));
}
