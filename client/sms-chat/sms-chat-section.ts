import type { OnInit } from '@angular/core';
import { Directive, inject, signal } from '@angular/core';
import { unsubscribeAll } from '../core/lifecycle/unsubscribe-all';
import { SmsChatService } from './sms-chat-service';
import type { SmsChatSettings } from './sms-chat-settings';

/** A part of the chat's page: it shows the shared record, changes it in place, and tells the others when it should. */
@Directive()
export abstract class SmsChatSection implements OnInit {
  protected readonly smsChatService = inject(SmsChatService);
  protected readonly subscriptions = unsubscribeAll();
  private readonly record = signal<SmsChatSettings | undefined>(undefined, {
    // It stays the same record when its fields have changed.
    equal: () => false,
  });
  protected readonly settings = this.record.asReadonly();

  ngOnInit(): void {
    this.subscriptions['settings'] = this.smsChatService.subscribeSmsChatSettingsChanged((settings) => {
      if (settings) this.take?.(settings);
      this.record.set(settings);
    });
  }

  updateSettings(): void {
    const settings = this.settings();
    if (settings) this.smsChatService.notifySettingsChanged(settings);
  }

  /** Works out what the section keeps besides the record. It runs at each telling, the section's own included. */
  protected take?(settings: SmsChatSettings): void;
}
