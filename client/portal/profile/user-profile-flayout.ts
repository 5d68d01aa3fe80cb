import { Component, computed, inject, output, signal } from '@angular/core';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmUserPicture } from '../../kit/media/vlm-user-picture';
import { VlmPopperService } from '../../kit/popups/vlm-popper-service';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Who is signed in, with the ways to the own settings and out. */
@Component({
  selector: 'vlm-user-profile-flayout',
  imports: [VlmUserPicture],
  templateUrl: './user-profile-flayout.html',
  styleUrl: './user-profile-flayout.scss',
  hostDirectives: [VlmOneStop],
})
export class UserProfileFlayoutComponent {
  readonly onEdit = output<void>();

  readonly popperId = 'userProfileFlayout';
  protected readonly version = signal('');
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmPopperService = inject(VlmPopperService);
  protected readonly accountId = computed(() => this.permissionsService.accountId);
  protected readonly profile = computed(() => this.permissionsService.userProfile);

  constructor() {
    void this.showVersion(inject(PlatformService));
  }

  edit(tab: 'profile' | 'conversations' | 'notifications' | 'security'): void {
    this.close();
    this.navigationService.navigateToProfile(tab);
  }

  close(): void {
    this.vlmPopperService.showPopper(this.popperId, false);
    this.onEdit.emit();
  }

  logout(): void {
    this.close();
    void this.permissionsService.logout();
  }

  private async showVersion(platformService: PlatformService): Promise<void> {
    const version = await platformService.getVersion();
    if (version) this.version.set(`Version ${version}`);
  }
}
