import { Component, computed, model } from '@angular/core';

export type WizardStep = 'recipients' | 'errors' | 'message' | 'scanner' | 'confirm';

const steps: { key: WizardStep; name: string }[] = [
  { key: 'recipients', name: 'Recipients' },
  { key: 'message', name: 'Message' },
  { key: 'scanner', name: 'Check' },
  { key: 'confirm', name: 'Confirm' },
];

/** Shows how far a group message is, and leads back to what was done before. */
@Component({
  selector: 'vlm-wizard-steps',
  template: `
    <ol>
      @for (item of steps; track item.key) {
        <li [attr.aria-current]="$index === current() ? 'step' : null">
          @if ($index < current()) {
            <button type="button" (click)="step.set(item.key)">{{ item.name }}</button>
          } @else {
            {{ item.name }}
          }
        </li>
      }
    </ol>
  `,
  styleUrl: './wizard-steps.scss',
})
export class VlmWizardSteps {
  readonly step = model.required<WizardStep>();

  protected readonly steps = steps;
  /** The errors of a sheet belong to its recipients. */
  protected readonly current = computed(() =>
    Math.max(
      0,
      steps.findIndex(({ key }) => key === this.step()),
    ),
  );
}
