import { ErrorHandler, inject, Service } from '@angular/core';
import { ApiResponse, NoSessionError } from '../../../core/api/api-messages';
import { AppConfig } from '../../../core/config/app-config';
import type { ToastHandle, ToastSettings } from './toast-stack';
import { ToastStack } from './toast-stack';

export type ToastOptions = Partial<ToastSettings>;

const help = `Please try again. If this persists, please text us at ${AppConfig.velmoraPhone}.`;

const sessionEnd = 'Your session has ended. Please log in again.';

const textOf = (...values: unknown[]) => values.find((value) => typeof value === 'string' && value !== '') as string;

/** Tells how an action went, in a toast. A message may be a text, a failed request or any error record. */
@Service()
export class VlmNotificationService {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly toasts = inject(ToastStack);

  showSuccess(message: unknown, title?: string, options?: ToastOptions): ToastHandle {
    return this.toasts.show('success', title, this.fixMessage(message), this.setOptions(options));
  }

  showError(message: unknown, title?: string, options?: ToastOptions): ToastHandle {
    return this.showError2(title, message, undefined, options);
  }

  showInfo(message: unknown, title?: string, options?: ToastOptions): ToastHandle {
    return this.toasts.show('info', title, this.fixMessage(message), this.setOptions(options));
  }

  /** The headline first, then the failure; `fallback` is shown when the failure yields no text. */
  showError2(title: string | undefined, message: unknown, fallback?: string, options?: ToastOptions): ToastHandle {
    return this.toasts.show('error', title, this.fixMessage(message, fallback), this.setOptions(options));
  }

  /** What could not be done, and why in the server's words. Any other failure is a fault of the client. */
  showFailure(headline: string, failure: unknown): ToastHandle {
    if (failure instanceof ApiResponse || failure instanceof NoSessionError) {
      return this.showError2(headline, failure, help);
    }
    this.errorHandler.handleError(failure);
    return this.showError2(headline, help);
  }

  showErrorWithPhone(message: unknown): ToastHandle {
    return this.showError(`${this.fixMessage(message)} ${help}`);
  }

  setOptions(options?: ToastOptions): ToastSettings {
    return {
      positionClass: options?.positionClass || 'toast-bottom-center',
      toastContainer: options?.toastContainer,
    };
  }

  /** The text to show for whatever a caller was handed. */
  fixMessage(value: unknown, fallback = ''): string {
    if (!value) return fallback;
    if (typeof value === 'string') return value;
    if (typeof value !== 'object') return fallback || String(value);
    if (value instanceof NoSessionError) return sessionEnd;
    const { data, message, error, errorResponse } = value as Record<string, unknown>;
    if (!data) return textOf(message, error, errorResponse) ?? fallback;
    const { message: text, ErrorMessage, errorMessage } = data as Record<string, unknown>;
    return textOf(text, ErrorMessage, errorMessage, data) ?? fallback;
  }
}
