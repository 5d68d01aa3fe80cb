import type { Signal } from '@angular/core';
import { computed, inject, linkedSignal, resource, signal } from '@angular/core';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import type { Polled } from './poll';
import { always } from './poll';

export interface LoadedRecordOptions<T, O> {
  /** Whose record it is, such as the id of the dashboard. Nothing is loaded before that is known. */
  owner: () => O | undefined;
  load: (owner: O) => Promise<T>;
  /** The headline of the toast when it cannot be loaded. */
  failure: string;
}

export interface LoadedRecord<T, O> extends Polled {
  /** None until it has come. */
  readonly value: Signal<T | undefined>;
  /** Takes what the server has stored, unless the screen has gone on to another owner. */
  keep(owner: O, stored: T): void;
}

/**
 * The one record of a settings page. That of another owner goes at once, and only the answer to the last question counts.
 */
export function loadedRecord<T extends object, O>(options: LoadedRecordOptions<T, O>): LoadedRecord<T, O> {
  const { load, failure } = options;
  const vlmNotificationService = inject(VlmNotificationService);
  const owner = computed(options.owner);
  const value = linkedSignal<O | undefined, T | undefined>({ source: owner, computation: () => undefined });
  const hasFailed = linkedSignal({ source: owner, computation: () => false });
  const questions = signal(0);
  let isNextNews = always;
  const question = computed(() => {
    const of = owner();
    return of === undefined ? undefined : { of, number: questions() };
  });

  const loading = resource({
    params: question,
    loader: async ({ params: asked, abortSignal }) => {
      const isWanted = () => question() === asked && !abortSignal.aborted;
      const isNews = isNextNews;
      isNextNews = always;
      try {
        const answer = await load(asked.of);
        if (!isWanted()) return;
        value.set(answer);
        hasFailed.set(false);
      } catch (error) {
        if (!isWanted()) return;
        hasFailed.set(true);
        if (isNews()) vlmNotificationService.showFailure(failure, error);
      }
    },
  });

  return {
    value: value.asReadonly(),
    isLoading: loading.isLoading,
    hasFailed: hasFailed.asReadonly(),
    reload: (isNews = always) => {
      isNextNews = isNews;
      questions.update((number) => number + 1);
    },
    keep: (of, stored) => {
      if (of === owner()) value.set(stored);
    },
  };
}
