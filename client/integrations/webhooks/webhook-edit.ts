/*
 * Edits the event and address of a new webhook and tells its parent whether they can be submitted.
 * The parent owns the record through a two-way model, and each edit sets a new object there. One
 * computed value finds what is wrong with the address, and it feeds both the field's validator and
 * isValid, so the two cannot disagree. Errors stay hidden until the parent sets isSubmitted.
 */
import { Component, computed, input, model } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import type { IdNameRecord } from '../../core/id-name-record';
import { AppConfig } from '../../core/config/app-config';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';
import { VlmMdAreaInput } from '../../kit/inputs/text/vlm-md-area-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import type { NewWebHook, WebHook } from './webhook-records';
import { webhookEvents } from './webhook-records';

/** What a new webhook is told, and where. */
@Component({
  selector: 'vlm-webhook-edit',
  imports: [FormsModule, VlmExternal, VlmMdAreaInput, VlmMdDropdown],
  template: `
    <vlm-md-dropdown
      label="Event"
      required
      [items]="events"
      [supressErrors]="!isSubmitted()"
      [ngModel]="webHook().event"
      (ngModelChange)="chooseEvent($event)"
    />
    <p>HTTP Verb: <b>POST</b></p>
    <vlm-md-area-input
      label="Uri"
      editIcon
      required
      smaxlength="2000"
      [vlmExternal]="uriValidation()"
      [supressErrors]="!isSubmitted()"
      [ngModel]="webHook().uri"
      (ngModelChange)="webHook.set({ event: webHook().event, uri: $event })"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }
  `,
})
export class WebhookEditComponent {
  readonly webHook = model.required<NewWebHook>();
  /** Those of the dashboard, each of which is told something else or elsewhere. */
  readonly webHooks = input<readonly WebHook[]>([]);
  readonly isSubmitted = input(false);

  protected readonly events = webhookEvents;
  /**
   * Reports one error at a time: missing, then malformed, then duplicate. A duplicate needs both
   * the same event and exactly the same address, so an address known for event 1 may still be
   * added for event 2. With no event chosen, nothing matches.
   */
  private readonly uriErrors = computed((): ValidationErrors | null => {
    const { event, uri } = this.webHook();
    if (!uri) return { required: true };
    if (!AppConfig.validators.uriPattern.test(uri)) return { uri: true };
    const isKnown = this.webHooks().some((webHook) => webHook.eventId === event?.id && webHook.uri === uri);
    return isKnown ? { duplicate: 'This endpoint already exists' } : null;
  });
  /** Made anew with each change, since the event decides too. */
  protected readonly uriValidation = computed(() => {
    const errors = this.uriErrors();
    return () => errors;
  });
  readonly isValid = computed(() => Boolean(this.webHook().event) && !this.uriErrors());

  protected chooseEvent(event: IdNameRecord): void {
    // A new object is needed, because a signal compares by identity and would not report a change
    // made in place.
    this.webHook.set({ ...this.webHook(), event });
  }
}
