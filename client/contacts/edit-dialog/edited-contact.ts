import type { Signal } from '@angular/core';
import { computed, inject, linkedSignal, resource, signal } from '@angular/core';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { isChanged, withChanges } from './contact-changes';

export interface EditedContact {
  /** With all that its user has changed; none until it has been loaded. */
  readonly contact: Signal<ContactDetail | undefined>;
  /** As the server has it. */
  readonly stored: Signal<ContactDetail | undefined>;
  readonly isChanged: Signal<boolean>;
  readonly isLoading: Signal<boolean>;
  /** It could not be loaded, or not be renewed. */
  readonly hasFailed: Signal<boolean>;
  /** Takes what the user has made of it. */
  edit(contact: ContactDetail): void;
  /** Takes what has been stored of it; what was changed after `sent` is still to be saved. */
  store(stored: ContactDetail, sent?: ContactDetail): void;
  /** Asks the server anew; the changes stay. */
  renew(): void;
}

/** The contact of a form. Another one takes its place at once, changes included, and only the latest answer counts. */
export function editedContact(
  locationId: () => LocationId | undefined,
  contactId: () => ContactId | undefined,
): EditedContact {
  const contactApiService = inject(ContactApiService);
  const vlmNotificationService = inject(VlmNotificationService);

  const key = computed(() => `${locationId()}/${contactId()}`);
  const hasFailed = linkedSignal({ source: key, computation: () => false });
  const stored = linkedSignal<string, ContactDetail | undefined>({ source: key, computation: () => undefined });
  const contact = linkedSignal<ContactDetail | undefined, ContactDetail | undefined>({
    source: stored,
    computation: (latest, { source, value } = { source: undefined, value: undefined }) =>
      latest && source && value && latest.id === source.id ? withChanges(source, value, latest) : latest,
  });

  const renewals = signal(0);
  const question = computed(() => ({ key: key(), number: renewals() }));
  const loading = resource({
    params: question,
    loader: async ({ params: asked, abortSignal }) => {
      const isWanted = () => question() === asked && !abortSignal.aborted;
      const [location, id] = [locationId(), contactId()];
      if (!location || !id) return;
      try {
        const latest = await contactApiService.getContactDetail(location, id);
        if (!isWanted()) return;
        stored.set(latest);
        hasFailed.set(false);
      } catch (error) {
        if (!isWanted()) return;
        hasFailed.set(true);
        vlmNotificationService.showFailure('There was error loading contact`s details.', error);
      }
    },
  });

  return {
    contact: contact.asReadonly(),
    stored: stored.asReadonly(),
    isChanged: computed(() => {
      const [before, now] = [stored(), contact()];
      return !!before && !!now && isChanged(before, now);
    }),
    isLoading: loading.isLoading,
    hasFailed: hasFailed.asReadonly(),
    edit: (edited) => contact.set(edited),
    store: (saved, sent) => {
      const edited = contact();
      stored.set(saved);
      if (edited) contact.set(sent ? withChanges(sent, edited, saved) : edited);
    },
    renew: () => renewals.update((number) => number + 1),
  };
}
