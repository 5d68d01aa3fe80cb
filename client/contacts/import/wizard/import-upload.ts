import type { ModelSignal } from '@angular/core';
import { DestroyRef, inject } from '@angular/core';
import { attempt } from '../../../kit/requests/attempt';
import type { ContactsImportRequest } from '../contacts-import-request';
import type { ImportStep } from '../contacts-import-wizard-service';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';

/** Stores what a step was given, one thing at a time, and leads on with what the server has found in it. */
export function importUpload(request: ModelSignal<ContactsImportRequest>, next: `action:${ImportStep}`) {
  const contactsImportWizardService = inject(ContactsImportWizardService);
  const destroyRef = inject(DestroyRef);
  const uploading = attempt('Manager');
  return {
    busy: () => uploading.busy(),
    async store(upload: (locationId: LocationId) => Promise<Partial<ContactsImportRequest>>): Promise<void> {
      const { locationId } = request();
      const store = () => upload(locationId);
      const stored = await uploading.run('There was error uploading contacts.', store, undefined, locationId);
      // The next dialog may be open by now.
      if (!stored || destroyRef.destroyed) return;
      request.update((before) => ({ ...before, ...stored }));
      contactsImportWizardService.notifyWizardState(next);
    },
  };
}
