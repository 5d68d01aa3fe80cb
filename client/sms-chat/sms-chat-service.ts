import { inject, Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import { BehaviorSubject, Subject } from 'rxjs';
import { HasChangesService } from '../core/lifecycle/has-changes-service';
import type { SmsChatSettings } from './sms-chat-settings';

/**
 * Shares one record between the page, which loads and publishes it, and its sections, which change it in place and tell
 * of it here.
 */
@Service()
export class SmsChatService {
  private readonly hasChangesService = inject(HasChangesService);
  private readonly changed$ = new BehaviorSubject<SmsChatSettings | undefined>(undefined);
  private readonly publish$ = new Subject<SmsChatSettings>();

  /** The present record at once, then the same or another one after each change; none while a dashboard's is loaded. */
  subscribeSmsChatSettingsChanged(handler: (settings: SmsChatSettings | undefined) => void): Subscription {
    return this.changed$.subscribe(handler);
  }

  notifySettingsChanged(settings: SmsChatSettings | undefined): void {
    this.changed$.next(settings);
    this.hasChangesService.notifyChanges();
  }

  subscribeSmsChatSettingsPublish(handler: (settings: SmsChatSettings) => void): Subscription {
    return this.publish$.subscribe(handler);
  }

  /** Asks the page to publish. */
  notifySettingsPublish(settings: SmsChatSettings): void {
    this.publish$.next(settings);
  }
}
