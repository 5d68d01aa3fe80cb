/*
 * Shows whether a second factor is required and which sign-in methods are on, and stores each
 * change on its own. One load fills two writable signals that the switches follow. A changed
 * method is shown first, then checked or completed with settings, and at last laid over a fresh
 * read from the server before it is written. That fresh read keeps a colleague's changes from
 * being overwritten by what this page loaded earlier.
 */
import { Component, computed, DestroyRef, inject, linkedSignal, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../../core/config/app-config';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';
import { attempt } from '../../../kit/requests/attempt';
import { readLatest } from '../../../kit/requests/latest';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { AuthProvider } from '../../../session/auth/login-models';
import { UserPreferencesService } from '../../../session/preferences/user-preferences-service';
import { AccountHeader } from '../account-header';
import { AccountApiService } from '../api/account-api-service';
import type { SsoProvider } from '../api/account-dto';

/** How the account's users sign in. Every change is saved at once; a refused one keeps its new position. */
@Component({
  selector: 'vlm-account2-security',
  imports: [
    AccountHeader,
    FormsModule,
    VlmButton2,
    VlmCheckbox,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmPopperTooltip,
    VlmSwitcher3,
  ],
  templateUrl: './account-security-page.html',
  styleUrl: './account-security-page.scss',
})
export class AccountSecurityPage {
  private readonly api = inject(AccountApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogService = inject(DialogService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly userPreferencesService = inject(UserPreferencesService);

  protected readonly helpLink = `${AppConfig.zentoriaLink}/multi-factor-authentication`;
  protected readonly ssoHelpLink = `${AppConfig.zentoriaLink}/single-sign-on`;
  protected readonly loading = resource({
    loader: async () => {
      // Both are requested at once, and if either fails the whole load fails, so the page does not
      // appear with half of its data.
      const [security, providers] = await Promise.all([this.api.getAccountSecurity(), this.api.getSsoProviders()]);
      return { security, providers };
    },
  });
  /**
   * Asks hasValue first, since value() throws after a failed load.
   */
  private readonly loaded = computed(() => (this.loading.hasValue() ? this.loading.value() : undefined));
  /**
   * Can be set by the switch, yet starts afresh from the server's value whenever the load delivers
   * a new one. Until then it is false.
   */
  protected readonly isMFARequired = linkedSignal(() => this.loaded()?.security.isMFARequired ?? false);
  /** As the switches stand. */
  private readonly providers = linkedSignal(() => this.loaded()?.providers ?? []);
  protected readonly microsoftProvider = computed(() => this.find(AuthProvider.azureAd));
  protected readonly googleProvider = computed(() => this.find(AuthProvider.google));
  protected readonly passwordProvider = computed(() => this.find(AuthProvider.password));
  protected readonly saving = attempt();
  /**
   * Kept apart from saving, so the second factor and the sign-in methods each have their own state
   * and error.
   */
  protected readonly requiring = attempt();

  protected async updateSecurity(isRequired: boolean): Promise<void> {
    this.isMFARequired.set(isRequired);
    const isSaved = await this.requiring.run('There was error update Account security.', () =>
      this.api.updateRequireMFAForAccount(isRequired),
    );
    // The preferences of the running session repeat this setting. They are changed only after the
    // server has accepted it, and left alone if none are loaded.
    const preferences = this.userPreferencesService.userPreferences;
    if (isSaved && preferences) {
      this.userPreferencesService.userPreferencesChanged({ ...preferences, isMFARequired: isRequired });
    }
  }

  protected async setup(provider: SsoProvider, isActive: boolean): Promise<void> {
    // The switch moves at once; the branches below move it back where the change does not go
    // through. The provider passed in still holds the state before the click.
    this.show({ ...provider, isActive });
    // Microsoft cannot go on without its two IDs, so the dialog stores them together with
    // isActive. If it closes without storing, the switch goes back to off.
    if (isActive && provider.id === AuthProvider.azureAd) {
      if (!(await this.updateMicrosoft(provider, { isActive }))) this.show({ ...provider, isActive: false });
      return;
    }
    // Only turning off needs the check, as turning a method on cannot lock anybody out.
    if (!isActive && !(await this.mayTurnOff(provider))) {
      this.show(provider);
      return;
    }
    // Just the id and the flag are passed on; the other fields are taken from the server while
    // storing.
    await this.saving.run('There was error update Sso provider.', () => this.store(provider.id, { isActive }));
  }

  /** Whether the settings were stored, together with a change that needs them. */
  protected async updateMicrosoft(provider: SsoProvider, change?: Partial<SsoProvider>): Promise<boolean> {
    // The dialog's code is loaded when it is first asked for and not with the page.
    const load = async () => (await import('./microsoft-sso-settings-dialog')).MicrosoftSsoSettingsDialogComponent;
    // Joins both changes into one write: { isActive: true } from the switch and { clientId: 'new'
    // } from the form are stored together. When only the settings are edited there is no first
    // part, and isActive stays as the server has it.
    const store = (settings: Partial<SsoProvider>) => this.store(provider.id, { ...change, ...settings });
    // A dialog that is closed without an answer counts as not stored.
    return Boolean(await this.dialogService.ask(load, { provider, store }));
  }

  /** Puts the change over what the server has of the method by now. */
  private async store(id: AuthProvider, change: Partial<SsoProvider>): Promise<void> {
    const providers = this.api.getSsoProviders();
    // Read again on purpose: if a colleague has turned Microsoft off, a new clientId is stored
    // with isActive false, although this page still showed it on.
    const latest = await readLatest(providers.then((all) => all.find((provider) => provider.id === id)));
    const provider = { ...latest, ...change };
    await this.api.upsertSsoProvider(provider);
    // Reached only after the write has succeeded. An error goes up to the attempt of the caller,
    // either this page's or the dialog's.
    this.show(provider);
  }

  /** Without any method nobody could sign in again, whoever asked for it. */
  private async mayTurnOff({ id }: SsoProvider): Promise<boolean> {
    // The switches may be out of date. If they show Google on but the server has it off, the
    // password is in truth the last method. When the read fails, the answer is no and the method
    // stays on.
    const stored = await this.saving.run('There was error update Sso provider.', () => this.api.getSsoProviders());
    // Its user may have gone on meanwhile.
    if (!stored || this.destroyRef.destroyed) return false;
    // Another method that is on is enough, and no question is asked. The method itself is left
    // out, since it is the one to go off.
    if (stored.some((other) => other.id !== id && other.isActive)) return true;
    return this.standardDialogService.showDestructiveDialog({
      header: 'Turn Off the Last Login Method?',
      preText: 'Nobody in your account, yourself included, will be able to log in again.',
      destructiveText: 'Turn Off',
    });
  }

  private find(id: AuthProvider): SsoProvider | undefined {
    return this.providers().find((provider) => provider.id === id);
  }

  private show(changed: SsoProvider): void {
    // Replaces the record with the same id and keeps the order. A method that is not in the list
    // is not added.
    this.providers.update((all) => all.map((provider) => (provider.id === changed.id ? changed : provider)));
  }
}
