import { computed, inject, Service, signal } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { AutoSignature } from '../../business/lookups/lookup-records';
import { PermissionsService } from '../../session/permissions/permissions-service';

const none: AutoSignature = { id: 0, signature: '(None)', isDefault: false, userId: 0 };

/** The user's signatures, and the one that goes with the message of one composer. */
@Service({ autoProvided: false })
export class ComposeSignatures {
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private loading?: Promise<void>;

  readonly autoSignatures = signal<AutoSignature[]>([]);
  readonly hasFailed = signal(false);
  /** None and the entry "(None)" mean the same. */
  readonly selected = signal<AutoSignature | undefined>(undefined);
  /** What follows the message. */
  readonly text = computed(() => (this.selected()?.id ? this.selected()?.signature : '') ?? '');

  load(): Promise<void> {
    this.loading = this.loadSignatures();
    return this.loading;
  }

  /** Chooses by id, once the signatures are there. */
  async select(id: number): Promise<void> {
    await this.loading;
    this.selected.set(this.autoSignatures().find((signature) => signature.id === id));
  }

  /** After a message: a signature lasts for one, unless the user signs them all. */
  end(): void {
    if (!this.permissionsService.useAutoSignature) this.selected.set(undefined);
  }

  private async loadSignatures(): Promise<void> {
    let signatures: AutoSignature[];
    this.hasFailed.set(false);
    try {
      signatures = [none, ...(await this.lookupApiService.getAutosignaturesLookup())];
    } catch {
      this.hasFailed.set(true);
      return;
    }
    this.autoSignatures.set(signatures);
    if (!this.permissionsService.useAutoSignature) return;
    this.selected.set(signatures.find(({ isDefault }) => isDefault) ?? none);
  }
}
