import { DOCUMENT, inject, Service } from '@angular/core';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { NewversionDialogComponent } from './newversion-dialog/newversion-dialog';

/** Offers to load the page anew when the server has another version of the browser client than the one that runs. */
@Service()
export class VersionService {
  private readonly platformService = inject(PlatformService);
  private readonly dialogService = inject(DialogService);
  private readonly document = inject(DOCUMENT);

  /** Resolves once the user has decided. */
  async checkVersion({ webVersion }: { webVersion?: string }): Promise<void> {
    // The desktop program is updated by its shell.
    if (this.platformService.device !== 'web' || !webVersion) return;
    if (webVersion === (await this.platformService.getVersion())) return;
    const isWanted = await this.dialogService.ask(NewversionDialogComponent, undefined, { backButtonIndex: 15 });
    if (isWanted) this.document.location.reload();
  }
}
