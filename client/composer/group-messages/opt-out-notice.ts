import { Component, computed, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../core/config/app-config';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';

/** Tells what contacts get in front of their first text, which may cost more texts, and asks to have that read. */
@Component({
  selector: 'vlm-opt-out-notice',
  imports: [FormsModule, VlmCheckbox],
  template: `
    <vlm-checkbox aria-label="I understand the opt out notice" [isError]="isError()" [(ngModel)]="isUnderstand" />
    <p [class.error]="isError()">
      <!-- The box beside it does the same by keyboard. -->
      <!-- eslint-disable @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -->
      <span (click)="toggleUnderstand()">
        {{ text() ?? usualText() }}
        <small>
          This opt out notice is {{ stopMessage().length + addedLength() }} characters long and may result in additional
          messages.
        </small>
      </span>
      <a target="_blank" rel="noopener" [href]="help">Learn more.</a>
      <small (click)="toggleUnderstand()"><ng-content /></small>
    </p>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
    }

    span {
      cursor: pointer;
    }

    small {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    a + small {
      display: block;
    }

    .error,
    .error small {
      color: var(--danger);
    }
  `,
})
export class OptOutNotice {
  readonly stopMessage = input.required<string>();
  /** What is to be understood, where it is more than the usual. */
  readonly text = input<string>();
  /** What stands between the notice and the message. */
  readonly addedLength = input(2);
  readonly isUnderstand = model(false);
  readonly isError = input(false);

  protected readonly usualText = computed(
    () =>
      `I understand that each contact will receive a “${this.stopMessage()}” message the first time they receive a text.`,
  );
  protected readonly help = `${AppConfig.zentoriaLink}/opt-out-messages`;

  protected toggleUnderstand(): void {
    this.isUnderstand.update((isUnderstand) => !isUnderstand);
  }
}
