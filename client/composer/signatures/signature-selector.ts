/*
 * Loads the user's signatures, puts a "(None)" row before them and passes both to the list. A
 * click comes back through `applySignature`, which moves the highlight and tells the host. While
 * loading, after a failure and for an empty answer, other content stands in place of the list, so
 * "(None)" is not offered then either.
 */
import { Component, inject, input, linkedSignal, output, resource } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { AutoSignature } from '../../business/lookups/lookup-records';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { SignatureList } from './signature-list';

/**
 * The id of 0 makes the list show a length of 0 and makes `applySignature` emit undefined.
 */
const none: AutoSignature = { id: 0, signature: '(None)', isDefault: false, userId: 0 };

/** Chooses the signature under an automatic message of a dashboard, among the user's own. */
@Component({
  selector: 'vlm-signature-selector',
  imports: [SignatureList, VlmLoadFailed, VlmSpinner],
  template: `
    @if (signatures.isLoading()) {
      <vlm-spinner class="vlm-wide vlm-small-spinner" [show]="true" />
    } @else if (signatures.hasValue() && signatures.value().length) {
      <vlm-signature-list
        [signatures]="[none].concat(signatures.value())"
        [selectedId]="selectedId()"
        (choice)="applySignature($event)"
      />
    } @else if (signatures.error()) {
      <vlm-load-failed (onRetry)="signatures.reload()">The signatures could not be loaded.</vlm-load-failed>
    } @else {
      <p>No signatures avaliable</p>
    }
  `,
  styles: `
    p {
      padding: var(--space-4);
      color: var(--text-muted);
    }
  `,
})
export class SignatureSelectorComponent {
  readonly locationId = input<LocationId>();
  readonly selectedSignatureId = input<number>();
  /** Nothing for no signature. */
  readonly onSelect = output<AutoSignature | undefined>();

  protected readonly none = none;
  /**
   * Follows the input but can be set by a click in between; the next change of the input overrides
   * that click.
   */
  protected readonly selectedId = linkedSignal(() => this.selectedSignatureId() ?? none.id);
  private readonly lookupApiService = inject(LookupApiService);
  protected readonly signatures = resource({
    // An object even without a location, since a resource whose params are undefined stays idle
    // and would not load.
    params: () => ({ locationId: this.locationId() }),
    loader: () => this.lookupApiService.getAutosignaturesLookup(),
  });

  applySignature(signature: AutoSignature): void {
    this.selectedId.set(signature.id);
    // Hosts get undefined for the "(None)" row, so they need not know its id.
    this.onSelect.emit(signature.id ? signature : undefined);
  }
}
