import { inject, Service, signal } from '@angular/core';
import { LookupApiService } from '../business/lookups/lookup-api-service';
import type { PresetResponse, TemplateFolder } from '../business/lookups/templates';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';

/** The templates and folders of the dashboard that was asked for last. */
@Service({ autoProvided: false })
export class TemplateLookups {
  protected readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly lookupApiService = inject(LookupApiService);

  readonly templates = signal<readonly PresetResponse[]>([]);
  readonly folders = signal<readonly TemplateFolder[]>([]);
  /** The templates are known, even if there are none. */
  readonly isLoaded = signal(false);
  readonly isBusy = signal(false);
  protected locationId?: number;
  private loads = 0;

  /** Reads both lists. One that can't be read stays as it was, but never that of another dashboard. */
  async load(locationId: number): Promise<void> {
    const load = ++this.loads;
    if (locationId !== this.locationId) {
      this.locationId = locationId;
      this.templates.set([]);
      this.folders.set([]);
      this.isLoaded.set(false);
    }
    this.isBusy.set(true);
    const [templates, folders] = await Promise.allSettled([
      this.lookupApiService.getPresetResponsesLookup(locationId),
      this.lookupApiService.getTemplateFoldersLookup(locationId),
    ]);
    if (load !== this.loads) return;
    this.isBusy.set(false);
    if (folders.status === 'fulfilled') this.folders.set(folders.value);
    else this.vlmNotificationService.showFailure('There was error loading Template Folders', folders.reason);
    if (templates.status === 'fulfilled') {
      this.templates.set(templates.value);
      this.isLoaded.set(true);
    } else {
      this.vlmNotificationService.showFailure('There was error loading Templates setting.', templates.reason);
    }
  }
}
