/*
 * Keeps a user's profile and preferences in signals and carries changes to the server. Profile
 * requests run through tell, which turns a failure into a notification and the answer false; the
 * two autosignature settings also queue behind one another. Preferences take another path: one
 * saver holds the general choices, another the queue tags by location, and both read the stored
 * state, merge and send. Preferences exist twice, as the controls show them and as
 * UserPreferencesService stores them, and the two may differ after a refusal.
 */
import { computed, inject, linkedSignal, resource, Service } from '@angular/core';
import { madeOnce } from '../../core/api/made-once';
import { AppConfig } from '../../core/config/app-config';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { withChanges } from '../../kit/requests/latest';
import { saveChanges } from '../../kit/requests/save-changes';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UserApiService } from '../../session/preferences/user-api-service';
import type { UserPreferences } from '../../session/preferences/user-preferences';
import { UserPreferencesService } from '../../session/preferences/user-preferences-service';
import { UserService } from '../../session/preferences/user-service';
import { UserProfileApiService } from './api/user-profile-api-service';
import type { Choices, QueueTags } from './preferences/preference-parts';
import { choicesOf, queueTagsOf, withQueueTags } from './preferences/preference-parts';
import type { Autosignature, UserProfile } from './user-profile';

/** Loads, shows and saves all that a user sets for themselves. Provided by the profile's page. */
@Service({ autoProvided: false })
export class UserProfileService {
  private readonly api = inject(UserProfileApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly userApiService = inject(UserApiService);
  private readonly userPreferencesService = inject(UserPreferencesService);
  private readonly userService = inject(UserService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  readonly loading = resource({
    loader: async () => {
      try {
        return await this.api.getUserProfile();
      } catch (error) {
        const text = `We had a problem with loading of User Profile. Please try again. If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`;
        this.vlmNotificationService.showError2('Error Loading User Profile', text);
        // Thrown on after the message, so that the resource ends in its error state. Swallowed
        // here, the loader would resolve with undefined and pass for a finished load.
        throw error;
      }
    },
  });
  /** As the server has it. */
  readonly profile = linkedSignal<UserProfile | undefined>(() =>
    this.loading.hasValue() ? this.loading.value() : undefined,
  );
  /**
   * Undefined while no profile is loaded, and also when none of the signatures is the default.
   */
  readonly selectedSignature = computed(() => this.profile()?.autoSignatures.find(({ isDefault }) => isDefault));

  /** As the controls show them: a refused choice stays on screen. */
  readonly preferences = linkedSignal<UserPreferences | undefined>(() => this.userPreferencesService.userPreferences);
  /**
   * These choices form one record for the whole user, hence the single key 'own'. The merge sees
   * three states: what the user started from, what they made of it, and what the server holds now.
   */
  private readonly choices = saveChanges<'own', Choices>({
    read: async () => choicesOf(await this.userApiService.getUserPreferences()),
    merge: (opened, edited, latest) =>
      withChanges(opened, edited, latest, {
        rows: { visualNotifiedDashboardIds: (id) => id },
        together: ['isSoundNotification', 'soundNotification'],
      }),
    send: async (_, choices) => {
      const { isSoundNotification, soundNotification, ...others } = choices;
      // The request has one field for both controls, and null stands for off. With the switch off
      // and sound 'a' chosen, null is sent, while the record published next still holds 'a'.
      const sound = isSoundNotification ? soundNotification : null;
      await this.userApiService.saveUserPreferences({ ...others, soundNotification: sound });
      this.publishPreferences(() => choices);
    },
    // The server keeps no sound while it is off.
    show: (_, choices) =>
      this.showPreferences(({ soundNotification }) => ({
        ...choices,
        soundNotification: choices.soundNotification ?? soundNotification,
      })),
    failure: 'There was a problem save user preferences.',
  });
  /**
   * Tags belong to a location, which is therefore the key. They have a request of their own, apart
   * from the general choices.
   */
  private readonly queueTags = saveChanges<LocationId, QueueTags>({
    read: async (locationId) => queueTagsOf(await this.userApiService.getUserPreferences(), locationId),
    merge: (opened, edited, latest) => withChanges(opened, edited, latest, { rows: { contactTagIds: (id) => id } }),
    send: async (locationId, tags) => {
      await this.api.saveQueueFilterPreferences(locationId, tags.contactTagIds);
      // Reached only once the request has succeeded. The tags are put into the preferences stored
      // at that moment, so what was published meanwhile is kept.
      this.publishPreferences((stored) => withQueueTags(stored, locationId, tags));
    },
    show: (locationId, tags) => this.showPreferences((shown) => withQueueTags(shown, locationId, tags)),
    failure: 'There was a problem saving the tag filter.',
  });
  private readonly makeSignature = madeOnce();
  /**
   * The tail of the queue in inTurn. It starts out resolved, so that the first request has nothing
   * to wait for.
   */
  private lastSave = Promise.resolve(true);

  constructor() {
    // Not awaited, so methods may run before the preferences are there; showPreferences and
    // publishPreferences change nothing then.
    void this.userPreferencesService.loadUserPreferences();
  }

  /** Whether the names are stored now. */
  updateFirstAndLastName(firstName: string, lastName: string): Promise<boolean> {
    return this.attempt('changing user name', async () => {
      const stored = this.profile();
      // An administrator may have corrected the other name since.
      const latest = await this.api.getUserProfile();
      // A name left as it was loaded comes from the fresh read, a changed one from the form.
      // Loaded as A B, typed as C B, with the last name now D on the server: C D is sent and
      // shown. With no profile loaded, both names go out as typed.
      const names = {
        firstName: firstName === stored?.firstName ? latest.firstName : firstName,
        lastName: lastName === stored?.lastName ? latest.lastName : lastName,
      };
      await this.api.updateFirstAndLastName(names.firstName, names.lastName);
      this.publish(names);
      this.vlmNotificationService.showSuccess('You’ve successfully changed your display name.');
    });
  }

  async changePhoto(): Promise<void> {
    const header = `${this.profile()?.profileImageUrl ? 'Change' : 'Add'} Your Profile Picture`;
    const load = async () => (await import('./settings/profile-picture-dialog')).ProfilePictureDialogComponent;
    const file = await this.dialogService.ask(load, { header });
    // Without a file from the dialog nothing is sent and no message appears.
    if (!file) return;
    await this.attempt('changing your user picture', async () => {
      // The upload is awaited while the argument is built, so publish runs only with the new
      // picture, and a failure leaves the old one in place.
      this.publish({
        profileImageUrl: await this.userApiService.changePhoto({ filename: file.name, size: file.size, file }),
      });
    });
  }

  removePhoto(): Promise<boolean> {
    return this.attempt('removing Profile Picture', async () => {
      await this.api.removePhoto();
      // After this, changePhoto offers to add a picture rather than to change one.
      this.publish({ profileImageUrl: '' });
    });
  }

  createAutosignature(text: string): Promise<boolean> {
    return this.attempt('creating signature', async () => {
      // Gives madeOnce a way to find the signature among those stored. It is recognised by its
      // exact text; of several alike, the last in the server's list is taken.
      const find = async () =>
        (await this.api.getUserProfile()).autoSignatures.findLast(({ signature }) => signature === text);
      const created = await this.makeSignature(() => this.api.createAutosignature(text), find);
      this.change(({ autoSignatures }) => ({ autoSignatures: [...autoSignatures, created] }));
    });
  }

  removeAutosignature({ id }: Autosignature): Promise<boolean> {
    return this.attempt('removing Signature', async () => {
      // The answer names the signature that becomes the default, if there is one. Of 1 (default)
      // and 2, removing 1 with 2 as the answer leaves 2 marked; with no answer the remaining marks
      // stay as they are.
      const newDefault = await this.api.removeAutosignature(id);
      this.change(({ autoSignatures, setAutoSignatureToAllMessages }) => {
        const left = autoSignatures.filter((signature) => signature.id !== id);
        return {
          autoSignatures: left.map((each) => (each.id === newDefault?.id ? { ...each, isDefault: true } : each)),
          // Without a signature there is nothing to add.
          setAutoSignatureToAllMessages: left.length > 0 && setAutoSignatureToAllMessages,
        };
      });
    });
  }

  setDefaultAutosignature({ id }: Autosignature): Promise<boolean> {
    return this.inTurn('There was a problem changing the default signature.', async () => {
      await this.api.setDefaultAutosignature(id);
      // All marks are rewritten in one update, so the former default loses its mark as the new one
      // gains it.
      this.change(({ autoSignatures }) => ({
        autoSignatures: autoSignatures.map((signature) => ({ ...signature, isDefault: signature.id === id })),
      }));
    });
  }

  /** A refused switch keeps its new position. */
  toggleAutosignatureExplicitUsage(isUsed: boolean): Promise<boolean> {
    // Done at once and outside the queue, so that the switch does not wait for earlier requests.
    this.change(() => ({ setAutoSignatureToAllMessages: isUsed }));
    const headline = 'There was a problem update "Auto add signature to all messages" setting.';
    return this.inTurn(headline, async () => {
      await this.api.setExplicitAutosignatureUsage(isUsed);
      // Set only after the server has accepted, so after a refusal this can differ from the switch
      // on screen.
      this.permissionsService.useAutoSignature = isUsed;
    });
  }

  async changePassword(): Promise<void> {
    const load = async () => (await import('./settings/change-password-dialog')).ChangePasswordDialogComponent;
    // The date comes from the client's clock and goes into the local profile only; unlike publish,
    // change tells UserService nothing.
    if (await this.dialogService.ask(load)) this.change(() => ({ passwordChangedDate: new Date() }));
  }

  /**
   * The choices on screen go along as the state the change started from. A change made before the
   * preferences are loaded is dropped. Either way the tag saver gets its retry, so one kind of
   * change is also the occasion to send the other.
   */
  savePreferences(change: Partial<Choices>): void {
    const preferences = this.preferences();
    if (preferences) this.choices.change('own', choicesOf(preferences), change);
    this.queueTags.retry();
  }

  /** The queue begins with this view from now on, also where another one was chosen last. */
  saveMessageView(messageViewId: string): void {
    this.savePreferences({ messageViewId });
    // Not awaited: the view is cleared without waiting for the preference to be stored.
    void this.userService.updateQueueState({ view: undefined });
  }

  saveQueueFilterPreferences(locationId: LocationId, contactTagIds: number[]): void {
    const preferences = this.preferences();
    if (preferences) this.queueTags.change(locationId, queueTagsOf(preferences, locationId), { contactTagIds });
    this.choices.retry();
    this.queueTags.retry();
  }

  async enrollMfa(): Promise<void> {
    const load = async () => (await import('./security/mfa-phone-dialog')).MfaPhoneDialogComponent;
    // Both are needed: a number that is still there while verification is off counts as a first
    // enrolment.
    const isChange = this.preferences()?.isMFAEnabled && !!this.preferences()?.mfaPhoneNumber;
    const mfaPhoneNumber = await this.dialogService.ask(load, { isChange: !!isChange });
    if (mfaPhoneNumber) this.setSecondFactor({ mfaPhoneNumber, isMFAEnabled: true });
  }

  unenrollMfa(): Promise<boolean> {
    return this.attempt('turning off the verification by SMS', async () => {
      await this.api.removeMFAPhoneNumber();
      // The number is named with undefined because the changes are spread over the old record;
      // left out, the old number would remain.
      this.setSecondFactor({ isMFAEnabled: false, mfaPhoneNumber: undefined });
    });
  }

  private setSecondFactor(change: Pick<UserPreferences, 'isMFAEnabled' | 'mfaPhoneNumber'>): void {
    this.showPreferences(() => change);
    this.publishPreferences(() => change);
  }

  private showPreferences(change: (preferences: UserPreferences) => Partial<UserPreferences>): void {
    this.preferences.update((preferences) => preferences && { ...preferences, ...change(preferences) });
  }

  /** Alerts and the queue follow what is stored now; the controls keep what has been changed since. */
  private publishPreferences(change: (stored: UserPreferences) => Partial<UserPreferences>): void {
    const { userPreferences } = this.userPreferencesService;
    // Must be read before the stored copy changes. The shown preferences are linked to that copy
    // and start afresh from it, which would drop choices that are refused or still on their way;
    // setting them back at the end prevents that.
    const shown = this.preferences();
    if (!userPreferences) return;
    this.userPreferencesService.userPreferencesChanged({ ...userPreferences, ...change(userPreferences) });
    this.preferences.set(shown);
  }

  /**
   * The callback gets the profile as it is now, not as it was when a request began, so answers
   * arriving one after another do not undo each other. Nothing happens while no profile is loaded.
   */
  private change(change: (profile: UserProfile) => Partial<UserProfile>): void {
    this.profile.update((profile) => profile && { ...profile, ...change(profile) });
  }

  /** Shows a new name or picture wherever the user is shown; what is only typed stays here. */
  private publish(change: Partial<UserProfile>): void {
    this.change(() => change);
    // Read again after the change, so that UserService receives the new values.
    const profile = this.profile();
    if (profile) this.userService.profileUpdated(profile);
  }

  /**
   * Starts at once, without the queue of inTurn. The first argument completes the headline:
   * 'creating signature' becomes "There was a problem creating signature."
   */
  private attempt(what: string, request: () => Promise<unknown>): Promise<boolean> {
    return this.tell(`There was a problem ${what}.`, request);
  }

  /** The requests follow one another, so that the user's last choice counts. */
  private inTurn(headline: string, request: () => Promise<unknown>): Promise<boolean> {
    // Because tell answers false instead of rejecting, a refused request does not stop those
    // behind it. With two defaults chosen quickly, the second is sent only after the first was
    // answered.
    return (this.lastSave = this.lastSave.then(() => this.tell(headline, request)));
  }

  private async tell(headline: string, request: () => Promise<unknown>): Promise<boolean> {
    try {
      await request();
      return true;
    } catch (error) {
      this.vlmNotificationService.showFailure(headline, error);
      return false;
    }
  }
}
