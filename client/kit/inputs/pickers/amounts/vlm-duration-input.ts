import type { ElementRef } from '@angular/core';
import { Component, inject, input, numberAttribute, signal, viewChild } from '@angular/core';
import { ControlWithErrors } from '../../control/control-with-errors';
import { DurationService } from './duration-service';

/** A duration in minutes, typed in any usual way. */
@Component({
  selector: 'vlm-duration-input',
  template: `
    <div class="vlm-duration-input__container">
      <input
        #box
        type="text"
        class="vlm-duration-input__input"
        autocomplete="off"
        [value]="text()"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-invalid]="hasErrors() || null"
        (blur)="updateValue(box.value); onTouchedCallback()"
        (keyup.enter)="updateValue(box.value)"
      />
    </div>
  `,
  styleUrl: './vlm-duration-input.scss',
})
export class VlmDurationInput extends ControlWithErrors<number | null> {
  readonly maxValue = input(1440 * 60 - 1, { transform: numberAttribute });

  protected readonly text = signal('');
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');
  private readonly durationService = inject(DurationService);

  override writeValue(value: number | null): void {
    super.writeValue(value);
    this.text.set(this.write(value));
  }

  /** Shows a text in the normal form and reports its minutes. */
  updateValue(text: string): void {
    this.text.set(this.write(text));
    // The text may be the one from before the edit.
    this.box().nativeElement.value = this.text();
    this.innerValue = this.read(text) ?? null;
    this.valueChanged();
  }

  private write(value: unknown): string {
    return this.durationService.getDurationString(this.read(value)) || String(value ?? '').trim();
  }

  private read(value: unknown): number | undefined {
    const minutes = this.durationService.parseDurationString(value);
    return minutes === undefined ? undefined : Math.min(minutes, this.maxValue());
  }
}
