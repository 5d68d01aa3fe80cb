import { DOCUMENT, inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { PART_MISSING } from '../../core/lifecycle/load-late';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { NewversionDialogComponent } from './newversion-dialog/newversion-dialog';

/** The script with which a page begins. Its name changes with each version of any part of the program. */
const entry = /src="(main-[^"]+)"/;

/** Offers to load the page anew when the server has another version of the browser client than the one that runs. */
@Service()
export class VersionService {
  private readonly platformService = inject(PlatformService);
  private readonly dialogService = inject(DialogService);
  private readonly document = inject(DOCUMENT);

  constructor() {
    fromEvent(this.document, PART_MISSING)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.checkEntry());
  }

  /** Resolves once the user has decided. */
  async checkVersion({ webVersion }: { webVersion?: string }): Promise<void> {
    // The desktop program is updated by its shell.
    if (this.platformService.device !== 'web' || !webVersion) return;
    if (webVersion !== (await this.platformService.getVersion())) await this.offerReload();
  }

  /** A new version takes the files of the last one along, and whoever still has that open lacks the rest of it. */
  private async checkEntry(): Promise<void> {
    if (this.platformService.device !== 'web') return;
    try {
      const response = await fetch(this.document.baseURI, { cache: 'no-cache' });
      const served = entry.exec(await response.text())?.[1];
      if (served && !this.document.querySelector(`script[src="${served}"]`)) await this.offerReload();
    } catch (error) {
      console.warn('The server does not tell its version.', error);
    }
  }

  private async offerReload(): Promise<void> {
    const isWanted = await this.dialogService.ask(NewversionDialogComponent, undefined, { backButtonIndex: 15 });
    if (isWanted) this.document.location.reload();
  }
}
