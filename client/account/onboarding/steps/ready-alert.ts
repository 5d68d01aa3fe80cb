/*
 * Asks for a mobile number and hands it to the hosting API together with the id of a dashboard.
 * Whether the form or the confirmation is shown hangs on one signal, `set`: it starts with the
 * number the parent passes in, and a successful save writes to it. The parent supplies the
 * question, the button's words and the headline of a failure, so the same form fits several
 * screens.
 */
import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { attempt } from '../../../kit/requests/attempt';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';

/** Takes the number that gets a text when a dashboard is ready. */
@Component({
  selector: 'vlm-ready-alert',
  imports: [FormsModule, TelPipe, VlmButton2, VlmMdInput, VlmPhone],
  template: `
    @if (set(); as number) {
      <p role="status">
        <i class="fas fa-circle-check" aria-hidden="true"></i> We’ll text
        <span class="vlm-numbers">{{ number | vlmTel }}</span> when your number is ready.
      </p>
    } @else {
      <p>{{ question() }}</p>
      <form #form="ngForm" (ngSubmit)="form.valid && save()">
        <vlm-md-input
          name="readyNumber"
          type="tel"
          label="Mobile number"
          autocomplete="tel"
          required
          vlmPhone
          checkDirty
          [(ngModel)]="phoneNumber"
        />
        <vlm-button2 submit class="vlm-outline" [loading]="saving.busy()">{{ button() }}</vlm-button2>
      </form>
    }
  `,
  styles: `
    :host {
      display: grid;
      width: 100%;
      gap: var(--space-2);
    }

    form {
      display: flex;
      align-items: flex-start;
      gap: var(--space-2);
      text-align: start;
    }

    vlm-md-input {
      flex: 1;
      min-width: 0;
    }

    vlm-button2 {
      --control: var(--field);
    }

    i {
      color: var(--success);
    }
  `,
})
export class ReadyAlert {
  readonly locationId = input.required<LocationId>();
  readonly question = input.required<string>();
  readonly button = input.required<string>();
  /** The headline of the toast when it can't be set. */
  readonly failure = input.required<string>();
  /** One that is known already. */
  readonly notifyPhone = input<string>();

  private readonly api = inject(SmsHostingApiService);
  /**
   * The computation ignores `of`; it is in the source so that a change of dashboard resets the
   * signal too. If a number was saved for dashboard 7 and the input turns to 8 with no known
   * number, the form comes back instead of the number of 7.
   */
  protected readonly set = linkedSignal({
    source: () => ({ of: this.locationId(), number: this.notifyPhone() }),
    computation: ({ number }) => number,
  });
  protected readonly phoneNumber = signal('');
  protected readonly saving = attempt();

  protected async save(): Promise<void> {
    // Both are read before the request, since the inputs may change while it runs.
    const [locationId, phoneNumber] = [this.locationId(), this.phoneNumber()];
    const isSet = await this.saving.run(this.failure(), () =>
      this.api.onbSubmitNotificationPhone(locationId, phoneNumber),
    );
    // An answer that comes after the dashboard has changed must not mark the new one as set. After
    // a failure the form stays, with what was typed.
    if (isSet && locationId === this.locationId()) this.set.set(phoneNumber);
  }
}
