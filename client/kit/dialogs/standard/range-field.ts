import { Component, computed, input, model } from '@angular/core';
import { format, isValid, parse } from 'date-fns';

const patterns = { date: 'yyyy-MM-dd', time: 'HH:mm' };

/** One end of a range: a named date, or a named time of its day. */
@Component({
  selector: 'vlm-range-field',
  template: `
    <label>
      {{ name() }}
      <input [type]="type()" [value]="text()" (input)="read($any($event.target).value)" />
    </label>
  `,
  styles: `
    :host {
      flex: 1 1 0;
      min-width: 0;
    }

    label {
      display: grid;
      gap: var(--space-1);
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    input {
      width: 100%;
      height: var(--control);
      padding: 0 var(--space-3);
      border: 1px solid var(--line-strong);
      border-radius: var(--radius-sm);
      background: var(--surface);
      color: var(--text);
      font-size: var(--text-md);
    }
  `,
})
export class RangeField {
  readonly name = input<string>();
  readonly type = input.required<'date' | 'time'>();
  readonly value = model<Date>();

  protected readonly text = computed(() => {
    const value = this.value();
    return value && isValid(value) ? format(value, patterns[this.type()]) : '';
  });

  protected read(text: string): void {
    const value = parse(text, patterns[this.type()], this.value() ?? new Date());
    this.value.set(isValid(value) ? value : undefined);
  }
}
