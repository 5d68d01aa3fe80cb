import { inject } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';

export interface TextsReaderOptions<T> {
  read: () => Promise<T[]>;
  /** Those on show. */
  former: () => T[] | undefined;
  /** The headline of the toast when they can't be read. */
  failure: string;
}

/** Reads the texts of an integration as a part of its record. When that fails, the former ones stay. */
export function injectTextsReader<T>({ read, former, failure }: TextsReaderOptions<T>): () => Promise<T[]> {
  const vlmNotificationService = inject(VlmNotificationService);
  return async () => {
    try {
      return await read();
    } catch (error) {
      vlmNotificationService.showFailure(failure, error);
      return former() ?? [];
    }
  };
}
