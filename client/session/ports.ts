// What the session uses of services that are still being built, by their names and signatures.

export abstract class VlmSpinnerService {
  abstract showGlobalSpinner(show: boolean, name?: string): void;
}

export abstract class VlmNotificationService {
  abstract showErrorWithPhone(message: unknown): unknown;
  abstract showError2(headline: string, message: unknown): unknown;
}

export abstract class DialogService {
  abstract closeAll(): void;
  abstract closeDialogIfOpen(id: string): void;
}
