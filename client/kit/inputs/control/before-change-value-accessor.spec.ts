import { Component, ErrorHandler, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import type { CheckResult } from './before-change-value-accessor';
import { BeforeChangeValueAccessor } from './before-change-value-accessor';

@Component({ selector: 'vlm-switch', template: `<button (click)="toggle()">{{ newValue }}</button>` })
class Switch extends BeforeChangeValueAccessor<boolean> {
  toggle() {
    this.newValue = !this.newValue;
    this.valueChanged(this.newValue);
  }
}

@Component({
  imports: [FormsModule, Switch],
  template: `<vlm-switch [ngModel]="on()" (ngModelChange)="change($event)" />`,
})
class Screen {
  readonly on = signal<unknown>(false);
  readonly control = viewChild.required(Switch);
  readonly changes: unknown[] = [];
  change(value: unknown) {
    this.on.set(value);
    this.changes.push(value);
  }
}

it('a refused or failed check puts the control back, and the model hears of neither', async () => {
  const handleError = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: ErrorHandler, useValue: { handleError } }] });
  const fixture = TestBed.createComponent(Screen);
  await fixture.whenStable();
  const { control, changes } = fixture.componentInstance;
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  const checkCallback = vi.fn<() => Promise<CheckResult>>();
  control().createBeforeCheckCallback({ checkCallback }, undefined);

  const pressWhen = async (answer: Promise<CheckResult>) => {
    checkCallback.mockReturnValueOnce(answer);
    button.click();
    await answer.catch(() => undefined);
    await fixture.whenStable();
    return [button.textContent, control().innerValue, changes.length];
  };
  expect(await pressWhen(Promise.resolve({ apply: false, val: undefined }))).toEqual(['false', false, 0]);
  expect(await pressWhen(Promise.reject(new Error('no answer')))).toEqual(['false', false, 0]);
  expect(handleError).toHaveBeenCalledTimes(1);
  // The model gets what the checker answered, the control keeps what the user chose.
  expect(await pressWhen(Promise.resolve({ apply: true, val: 'chosen' }))).toEqual(['true', true, 1]);
  expect(changes).toEqual(['chosen']);
});
