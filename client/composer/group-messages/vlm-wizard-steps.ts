import { Component, computed, input, model } from '@angular/core';

export interface WizardStepItem<Key extends string> {
  key: Key;
  name: string;
  /** On phones. */
  shortName?: string;
  /** Opens also before the steps in front of it are done. */
  isFree?: boolean;
}

/** Shows how far a message is, and leads back to what was done before. */
@Component({
  selector: 'vlm-wizard-steps',
  template: `
    <ol>
      @for (item of steps(); track item.key) {
        <li [attr.aria-current]="$index === current() ? 'step' : null">
          @if ($index < current() || (item.isFree && $index > current())) {
            <button type="button" [class.passed]="$index < current()" (click)="step.set(item.key)">
              {{ item.name }}
            </button>
          } @else if (item.shortName) {
            <span class="long">{{ item.name }}</span>
            <span class="short">{{ item.shortName }}</span>
          } @else {
            {{ item.name }}
          }
        </li>
      }
    </ol>
  `,
  styleUrl: './wizard-steps.scss',
})
export class VlmWizardSteps<Key extends string> {
  readonly steps = input.required<readonly WizardStepItem<Key>[]>();
  /** One that is not among the steps belongs to the first of them. */
  readonly step = model.required<Key>();

  protected readonly current = computed(() =>
    Math.max(
      0,
      this.steps().findIndex(({ key }) => key === this.step()),
    ),
  );
}
