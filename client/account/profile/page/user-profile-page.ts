/*
 * Shows one section of the user's profile at a time, chosen by the `id` in the route. That id is
 * checked against the list of tabs, and the result drives both the marked tab and the section
 * below it, so the two agree. `UserProfileService` is provided by the page, so the sections can
 * share one instance, which goes when the page does.
 */
import { Component, computed, inject, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { addressOf } from '../../../core/navigation/pages';
import { PlatformService } from '../../../core/platform/platform-service';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmAreaHeader } from '../../../kit/displays/vlm-area-header';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ConversationPreferences } from '../preferences/conversation-preferences';
import { NotificationPreferences } from '../preferences/notification-preferences';
import { ProfileSecurity } from '../security/profile-security';
import { ProfileSettings } from '../settings/profile-settings';
import { UserProfileService } from '../user-profile-service';

/**
 * The keys are at once the last part of the address and the cases of the template's switch, so a
 * new tab needs a case there too. `profile` has none and is covered by the default. The link of
 * `security`, for one, is the profile's address followed by `/security`.
 */
const tabs = [
  { key: 'profile', name: 'Profile Settings' },
  { key: 'conversations', name: 'Conversation Preferences' },
  { key: 'notifications', name: 'Notifications' },
  { key: 'security', name: 'Security' },
].map((tab) => ({ ...tab, link: `${addressOf('profile')}/${tab.key}` }));

/** What users set for themselves, a section at a time. */
@Component({
  selector: 'vlm-user-profile-page',
  imports: [
    ConversationPreferences,
    NotificationPreferences,
    ProfileSecurity,
    ProfileSettings,
    VlmAreaHeader,
    VlmButton2,
  ],
  template: `
    <vlm-area-header name="Profile" [tabs]="tabs" [selected]="contentId()">
      <vlm-button2
        class="vlm-outline vlm-icon-on-phone"
        leftIcon="fas fa-right-from-bracket"
        (onClick)="permissionsService.logout()"
        >Log Out</vlm-button2
      >
    </vlm-area-header>
    <div class="vlm-page">
      @switch (contentId()) {
        @case ('conversations') {
          <vlm-conversations />
        }
        @case ('notifications') {
          <vlm-notifications />
        }
        @case ('security') {
          <vlm-security />
        }
        @default {
          <vlm-profile />
        }
      }
      @if (version.hasValue() && version.value()) {
        <small>Version {{ version.value() }}</small>
      }
    </div>
  `,
  styles: `
    small {
      display: block;
      margin-top: var(--space-5);
      color: var(--text-muted);
    }
  `,
  providers: [UserProfileService],
})
export class UserProfilePageComponent {
  /**
   * Templates see members of the class but no constants of the module.
   */
  protected readonly tabs = tabs;
  protected readonly permissionsService = inject(PermissionsService);
  /**
   * Undefined until the route has told its parameters, which is why they are read with `?.` below.
   */
  private readonly parameters = toSignal(inject(ActivatedRoute).paramMap);
  /**
   * A missing or unknown id gives `profile`, so an address with a mistyped section still opens the
   * page.
   */
  protected readonly contentId = computed(() => {
    const id = this.parameters()?.get('id');
    return tabs.find(({ key }) => key === id)?.key ?? 'profile';
  });
  private readonly platformService = inject(PlatformService);
  /**
   * It has no parameters, so it loads once for the page. The template asks `hasValue()` first,
   * because reading the value of a failed resource throws; without a version the line is left out
   * and the page works as usual.
   */
  protected readonly version = resource({ loader: () => this.platformService.getVersion() });
}
