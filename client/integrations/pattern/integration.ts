import type { Signal } from '@angular/core';
import { computed, DestroyRef, inject, signal } from '@angular/core';
import { fromEvent, merge } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { isSame } from '../../kit/requests/latest';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { IntegrationsService } from '../message/integrations-service';
import type { AllIntegrationWords, IntegrationWords } from './integration-words';
import { wordsOf } from './integration-words';
import { ProviderWindow } from './provider-window';

/** A field of the record that has a request of its own. When that fails, the former rows stay. */
type RecordList<T> = { [K in keyof T]: { field: K; read: () => Promise<T[K]>; failure: string } }[keyof T];

export interface IntegrationOptions<T> extends IntegrationWords {
  /** What the hub says once the provider has let Velmora in; not all have such a message. */
  completion?: string;
  /** Nothing before the account has connected it. */
  read: () => Promise<T | null | undefined>;
  /** The headline of the toast when it can't be read. */
  loadFailure: string;
  /** What belongs to a record, and is read after it. */
  list?: RecordList<T>;
  /** The address at which the provider asks; none where the user enters all that is needed. */
  register?: (entries: Record<string, string>) => Promise<string>;
  /** Whether a record is all that it takes; without this it is. */
  isComplete?: (record: T) => boolean;
  /** Whether the provider refuses the access that it once gave. */
  isRefused: (record: T) => boolean;
  delete: () => Promise<unknown>;
}

export type IntegrationState = 'loading' | 'notConnected' | 'active' | 'revoked';

/** An account's connection with one platform, as its page shows and changes it. */
export interface Integration<T> {
  readonly words: AllIntegrationWords;
  readonly record: Signal<T | undefined>;
  readonly state: Signal<IntegrationState>;
  readonly isLoading: Signal<boolean>;
  readonly isConnecting: Signal<boolean>;
  readonly isDeleting: Signal<boolean>;
  /** The provider's address, where its window was not opened. */
  readonly blockedAddress: Signal<string | undefined>;
  /** What the server has by now; the page goes on showing its record. */
  read(): Promise<T | null | undefined>;
  /** Only the latest answer counts. */
  load(): Promise<void>;
  /** Shows the wait for something else that the page does. */
  showWait<R>(work: Promise<R>): Promise<R>;
  /** Takes what has been changed here, so that no load that began before undoes it. */
  keep(record: T | undefined): void;
  /** Some take entries of the user. */
  connect(entries?: Record<string, string>): Promise<void>;
  /** Asks first. */
  disconnect(): Promise<void>;
}

/** To be called while the page is made, which provides `ProviderWindow`. */
export function injectIntegration<T extends object>(options: IntegrationOptions<T>): Integration<T> {
  const words = wordsOf(options);
  const providerWindow = inject(ProviderWindow);
  const standardDialogService = inject(StandardDialogService);
  const vlmNotificationService = inject(VlmNotificationService);
  const integrationsService = inject(IntegrationsService);
  const destroyRef = inject(DestroyRef);
  const subscriptions = unsubscribeAll();
  const registering = attempt();
  const deleting = attempt();

  /** The same answer once more changes nothing on the page. */
  const record = signal<T | undefined>(undefined, { equal: isSame });
  const waits = signal(0);
  const hasAnswered = signal(false);
  const state = computed<IntegrationState>(() => {
    const connected = record();
    if (!connected) return hasAnswered() ? 'notConnected' : 'loading';
    if (options.isRefused(connected)) return 'revoked';
    return options.isComplete?.(connected) === false ? 'notConnected' : 'active';
  });
  let version = 0;

  async function showWait<R>(work: Promise<R>): Promise<R> {
    waits.update((count) => count + 1);
    try {
      return await work;
    } finally {
      waits.update((count) => count - 1);
    }
  }

  async function readWithList(isAsked: boolean): Promise<T | null | undefined> {
    const { read, list } = options;
    const answer = await read();
    if (!answer || !list) return answer;
    const rows = await list.read().catch((error: unknown) => {
      if (isAsked) vlmNotificationService.showFailure(list.failure, error);
      return record()?.[list.field];
    });
    return { ...answer, [list.field]: rows };
  }

  async function load(): Promise<void> {
    const current = ++version;
    const isWanted = () => current === version && !destroyRef.destroyed;
    try {
      const answer = await showWait(readWithList(true));
      if (isWanted()) record.set(answer ?? undefined);
    } catch (error) {
      if (isWanted()) vlmNotificationService.showFailure(options.loadFailure, error);
    }
    if (isWanted()) hasAnswered.set(true);
  }

  /** For what nobody has told. Its user, who has not asked for it, neither waits for it nor hears of a failure. */
  async function lookAgain(): Promise<void> {
    if (waits()) return;
    const current = ++version;
    const answer = await readWithList(false).catch(() => record());
    if (current === version) record.set(answer ?? undefined);
  }

  function keep(changed: T | undefined): void {
    version++;
    record.set(changed);
  }

  async function connect(entries: Record<string, string> = {}): Promise<void> {
    const { register } = options;
    if (!register || registering.busy()) return;
    const request = async () => {
      let address: string | undefined;
      await registering.run('There was error register integration request.', async () => {
        address = await register(entries);
      });
      return address;
    };
    await providerWindow.open(words.windowName, request, () => void load());
  }

  async function disconnect(): Promise<void> {
    const { failure, message } = words.deletion;
    const isConfirmed = await standardDialogService.showDestructiveDialog(words.deletion);
    if (!isConfirmed || !(await deleting.run(failure, options.delete))) return;
    keep(undefined);
    if (!message || destroyRef.destroyed) return;
    await integrationsService.showMessage({
      crmIconClass: `${words.icon} vlm-integration-icon`,
      messageClass: 'message-text-font20',
      messageBold: message,
      cancelText: 'Close',
    });
  }

  subscriptions['completed'] = inject(ServerEventsService).subscribeOnIntegrationCompleted(({ message }) => {
    if (message === options.completion) void load();
  });
  subscriptions['missed'] = merge(inject(SignalRService).listening$, fromEvent(window, 'focus')).subscribe(
    () => void lookAgain(),
  );
  void load();

  return {
    words,
    record: record.asReadonly(),
    state,
    isLoading: computed(() => waits() > 0),
    isConnecting: computed(() => registering.busy()),
    isDeleting: computed(() => deleting.busy()),
    blockedAddress: providerWindow.blockedAddress,
    read: options.read,
    load,
    showWait,
    keep,
    connect,
    disconnect,
  };
}
