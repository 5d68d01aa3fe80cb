import { Component, ErrorHandler, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../dialogs/dialog-base';
import { DialogService } from '../../dialogs/dialog-service';
import type { CheckResult } from './before-change-value-accessor';
import { BeforeChangeValueAccessor } from './before-change-value-accessor';
import { VlmConfirmDialog } from './vlm-confirm-dialog';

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

it('vlmConfirmDialog takes any result of its dialog for the new value, and none for a refusal', async () => {
  @Component({ template: '' })
  class Question extends DialogBase {}
  @Component({
    imports: [FormsModule, Switch, VlmConfirmDialog],
    template: `<vlm-switch [(ngModel)]="on" [vlmConfirmDialog]="{ type, id: 'x', data: 7 }" />`,
  })
  class Confirmed {
    readonly type = Question;
    readonly on = signal<unknown>('untouched');
  }
  const results = [undefined, false];
  const showDialog = vi.fn(() => Promise.resolve({ result: results.shift() }));
  TestBed.configureTestingModule({ providers: [{ provide: DialogService, useValue: { showDialog } }] });
  const fixture = TestBed.createComponent(Confirmed);
  await fixture.whenStable();
  const press = async () => {
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
    return fixture.componentInstance.on();
  };
  expect(await press()).toBe('untouched');
  expect(showDialog).toHaveBeenCalledWith(Question, 'x', 7, undefined);
  expect(await press()).toBe(false);
});
