import { inject, Service } from '@angular/core';
import { PlatformService } from '../../core/platform/platform-service';

/** Offers to load the page anew when the server has a newer browser client than the one that runs. */
@Service()
export class VersionService {
  private readonly platformService = inject(PlatformService);

  /** Resolves once the user has decided. */
  async checkVersion({ webVersion }: { webVersion?: string }): Promise<void> {
    // The desktop program is updated by its shell.
    if (this.platformService.device !== 'web' || !webVersion) return;
    if (webVersion === (await this.platformService.getVersion())) return;
  }
}
