import { computed, inject, Service, signal } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { AutoSignature } from '../../business/lookups/lookup-records';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ComposeValidationRequest, ComposeValidationResult, ComposeValidator } from '../bus/compose-records';

const none: AutoSignature = { id: 0, signature: '(None)', isDefault: false, userId: 0 };

/** The user's signatures, and the one that goes with the message of one composer. */
@Service({ autoProvided: false })
export class ComposeSignatures implements ComposeValidator {
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private loading?: Promise<boolean>;

  readonly autoSignatures = signal<AutoSignature[]>([]);
  readonly hasFailed = signal(false);
  /** None and the entry "(None)" mean the same. */
  readonly selected = signal<AutoSignature | undefined>(undefined);
  /** What follows the message. */
  readonly text = computed(() => (this.selected()?.id ? this.selected()?.signature : '') ?? '');

  /** Whether they could be loaded. */
  load(): Promise<boolean> {
    this.loading = this.loadSignatures();
    return this.loading;
  }

  /** Holds a message back that its user wants signed, until the signature can be had. */
  async validate(req: ComposeValidationRequest): Promise<ComposeValidationResult> {
    if (req.source !== 'submit' || !this.permissionsService.useAutoSignature) return { isValid: true, req };
    const isValid = (await this.loading) || (await this.load());
    if (!isValid) this.vlmNotificationService.showError('Your signature could not be loaded. Please try again.');
    return { isValid, req };
  }

  /** Chooses by id, once the signatures are there. That of another user stays under a message, although its text is unknown. */
  async select(id: number): Promise<void> {
    await this.loading;
    const known = this.autoSignatures().find((signature) => signature.id === id);
    this.selected.set(known ?? { ...none, id, signature: '' });
  }

  /** What signs the message after the present one: a signature lasts for one, unless the user signs them all. */
  get next(): AutoSignature | undefined {
    return this.permissionsService.useAutoSignature ? this.selected() : undefined;
  }

  private async loadSignatures(): Promise<boolean> {
    this.hasFailed.set(false);
    try {
      const signatures = [none, ...(await this.lookupApiService.getAutosignaturesLookup())];
      this.autoSignatures.set(signatures);
      if (this.permissionsService.useAutoSignature) {
        this.selected.set(signatures.find(({ isDefault }) => isDefault) ?? none);
      }
      return true;
    } catch (error) {
      console.warn('The signatures cannot be offered.', error);
      this.hasFailed.set(true);
      return false;
    }
  }
}
