import { Component, input, output } from '@angular/core';
import { dialogParts } from '../kit/dialogs/frame/dialog-parts';

const icons = {
  progress: 'fas fa-circle-notch fa-spin',
  success: 'fas fa-circle-check',
  failed: 'fas fa-circle-exclamation',
};

/** The step of a dialog that waits for a job; what it says of the job stands between its tags. */
@Component({
  selector: 'vlm-job-progress',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-body>
      <div role="status" [class]="state()">
        <i class="{{ icons[state()] }}" aria-hidden="true"></i>
        <ng-content />
      </div>
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [dismissiveText]="null"
      [primaryText]="buttonText()"
      [primaryDisabled]="state() === 'progress'"
      (onSumbit)="onClick.emit()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }

    div {
      display: grid;
      justify-items: center;
      gap: var(--space-4);
      padding-block: var(--space-5);
      text-align: center;
    }

    i {
      color: var(--accent);
      font-size: 40px;
    }

    .success > i {
      color: var(--success);
    }

    .failed > i {
      color: var(--danger);
    }
  `,
})
export class JobProgress {
  readonly state = input.required<keyof typeof icons>();
  /** The button works once the job has ended. */
  readonly buttonText = input.required<string>();
  readonly onClick = output();

  protected readonly icons = icons;
}
