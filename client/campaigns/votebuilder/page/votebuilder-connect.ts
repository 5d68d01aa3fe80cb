/*
 * Shows the form that links the account with VoteBuilder. The two inputs write into signals, a
 * submit sends both values through the API service, and success is announced by onConnected for
 * the parent to act on. The attempt that runs the request also tells the button when to look busy.
 */
import { Component, inject, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { platformOf } from '../../../integrations';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { attempt } from '../../../kit/requests/attempt';
import { VotebuilderApiService } from '../api/votebuilder-api-service';

/** Takes what VoteBuilder has given the account to be recognised by. */
@Component({
  selector: 'vlm-votebuilder-connect',
  imports: [FormsModule, VlmButton2, VlmMdInput],
  template: `
    <p>
      This integration allows users to select existing VoteBuilder lists to create a new Velmora P2P campaign.
      <a target="_blank" rel="noopener" [href]="helpLink">Learn more.</a>
    </p>
    <p>
      To set up the integration, you’ll need to request a VoteBuilder application name and API key from
      <a target="_blank" rel="noopener noreferrer" href="https://help.ngpvan.com">NGP Van Support.</a>
    </p>
    <p>Enter these credentials below and select “Connect” to set up the integration.</p>
    <form (ngSubmit)="connect()">
      <vlm-md-input
        name="applicationName"
        label="Application name"
        autocomplete="off"
        required
        errorText="Please enter the application name."
        [(ngModel)]="applicationName"
      />
      <vlm-md-input
        name="applicationKey"
        label="API key"
        type="password"
        autocomplete="off"
        required
        errorText="Please enter the API key."
        [(ngModel)]="applicationKey"
      />
      <vlm-button2 submit [loading]="connecting.busy()">Connect to VoteBuilder</vlm-button2>
    </form>
  `,
  styles: `
    :host {
      display: block;
      max-width: 640px;
    }

    p {
      margin-bottom: var(--space-3);
    }

    form {
      display: grid;
      justify-items: start;
      gap: var(--space-2);
      margin-top: var(--space-5);
    }

    vlm-md-input {
      width: 100%;
    }
  `,
})
export class VotebuilderConnect {
  readonly onConnected = output();

  private readonly integrationApiService = inject(VotebuilderApiService);

  protected readonly helpLink = platformOf('votebuilder').help;
  protected readonly applicationName = signal('');
  protected readonly applicationKey = signal('');
  protected readonly connecting = attempt();

  protected async connect(): Promise<void> {
    // Both values are read before the request starts, so typing on in the meantime does not change
    // what is sent.
    const [name, key] = [this.applicationName(), this.applicationKey()];
    // The form can be submitted with empty inputs, so the request has to be stopped here; the
    // inputs bring their own error texts.
    if (!name || !key) return;
    const isConnected = await this.connecting.run('There was error register integration request.', () =>
      this.integrationApiService.registerIntegration(name, key),
    );
    // After a refusal both values stay in the inputs, so a mistake can be corrected without
    // entering everything again.
    if (!isConnected) return;
    // The key is wiped once it has been accepted, and before the event goes out, so that it does
    // not linger in the component; the name may stay.
    this.applicationKey.set('');
    this.onConnected.emit();
  }
}
