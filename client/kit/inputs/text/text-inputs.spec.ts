import type { Type } from '@angular/core';
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormsModule, NgForm, ReactiveFormsModule, Validators } from '@angular/forms';
import { form, FormField, required } from '@angular/forms/signals';
import { VlmFocusService } from '../control/vlm-focus-service';
import { VlmExternal } from '../validators/vlm-external';
import { VlmCodeInput } from './vlm-code-input';
import { VlmMdInput } from './vlm-md-input';
import { VlmMdNumberInput } from './vlm-md-number-input';
import { VlmSimpleInput } from './vlm-simple-input';

describe('text inputs', () => {
  async function show<T>(host: Type<T>) {
    const fixture = TestBed.createComponent(host);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const boxes = [...element.querySelectorAll('input')];
    const enter = async (text: string, box = boxes[0]) => {
      box.value = text;
      box.dispatchEvent(new InputEvent('input', { bubbles: true }));
      await fixture.whenStable();
    };
    return { fixture, screen: fixture.componentInstance, element, boxes, box: boxes[0], enter };
  }

  it('report a text without the blanks around it, and leave the typed text alone', async () => {
    @Component({ imports: [FormsModule, VlmMdInput], template: `<vlm-md-input [(ngModel)]="value" />` })
    class Host {
      readonly value = signal('');
    }
    const { fixture, screen, box, enter } = await show(Host);
    const typed = ' Ann Lee ';
    for (let end = 1; end <= typed.length; end++) {
      await enter(typed.slice(0, end));
      expect(box.value).toBe(typed.slice(0, end));
    }
    expect(screen.value()).toBe('Ann Lee');
    screen.value.set('Dana');
    await fixture.whenStable();
    expect(box.value).toBe('Dana');
  });

  @Component({
    imports: [FormsModule, VlmMdInput],
    template: `<vlm-md-input [ngModel]="''" required [supressErrors]="quiet()" />`,
  })
  class ModelHost {
    readonly quiet = signal(false);
  }

  @Component({
    imports: [ReactiveFormsModule, VlmMdInput],
    template: `<vlm-md-input [formControl]="control" [supressErrors]="quiet()" />`,
  })
  class ControlHost {
    readonly quiet = signal(false);
    readonly control = new FormControl('', Validators.required);
  }

  @Component({
    imports: [FormField, VlmMdInput],
    template: `<vlm-md-input [formField]="form.name" [supressErrors]="quiet()" />`,
  })
  class FieldHost {
    readonly quiet = signal(false);
    readonly form = form(signal({ name: '' }), (path) => required(path.name));
  }

  it.each([ModelHost, ControlHost, FieldHost])('show their errors under every kind of form binding', async (host) => {
    const { fixture, screen, element, box, enter } = await show<{ quiet: { set(on: boolean): void } }>(host);
    const errors = () => [
      element.querySelector('.vlm-md-input__errors')!.textContent.trim(),
      box.getAttribute('aria-invalid'),
      element.querySelector('.vlm-has-errors') !== null,
    ];
    expect(errors()).toEqual(['Required field', 'true', true]);
    screen.quiet.set(true);
    await fixture.whenStable();
    expect(errors().slice(1)).toEqual(['false', false]);
    screen.quiet.set(false);
    await enter('Dana');
    expect(errors()).toEqual(['', 'false', false]);
  });

  it('keep quiet in a form until it is submitted, and again once it is reset', async () => {
    @Component({
      imports: [FormsModule, VlmExternal, VlmMdInput],
      template: `
        <form (ngSubmit)="(0)">
          <vlm-md-input name="phone" required errorText="*Required field" [ngModel]="''" />
          <vlm-md-input name="tag" [ngModel]="'Billing'" [vlmExternal]="check" />
          <vlm-md-input name="name" required [supressErrors]="false" [ngModel]="''" />
        </form>
      `,
    })
    class Host {
      readonly form = viewChild.required(NgForm);
      readonly check = () => ({ duplicate: 'This Tag already exists' });
    }
    const { fixture, screen, element, enter, boxes } = await show(Host);
    const said = () =>
      boxes.map((box) => document.getElementById(box.getAttribute('aria-describedby')!)?.textContent.trim());
    await enter('Visits', boxes[1]);
    expect(said()).toEqual([undefined, undefined, 'Required field']);
    element.querySelector('form')!.requestSubmit();
    await fixture.whenStable();
    expect(said()).toEqual(['*Required field', 'This Tag already exists', 'Required field']);
    screen.form().resetForm();
    await fixture.whenStable();
    expect(said()).toEqual([undefined, undefined, 'Required field']);
  });

  it('a number is typed and pasted in digits with one full stop, and reported as a number', async () => {
    @Component({ imports: [FormsModule, VlmMdNumberInput], template: `<vlm-md-number-input [(ngModel)]="value" />` })
    class Host {
      readonly value = signal<number | null>(null);
    }
    const { screen, box, enter } = await show(Host);
    const isTaken = (data: string | null) =>
      box.dispatchEvent(new InputEvent('beforeinput', { data, cancelable: true, bubbles: true }));
    expect(['7', '.', '12.5', null].map(isTaken)).toEqual([true, true, true, true]);
    expect(['-', 'e', ',', '1.2.3', '1,5'].map(isTaken)).toEqual([false, false, false, false, false]);
    await enter('012.50');
    expect(screen.value()).toBe(12.5);
    await enter('');
    expect(screen.value()).toBeNull();
  });

  it('a small number is kept in its range while typing, an empty one when the box is left', async () => {
    @Component({
      imports: [FormsModule, VlmSimpleInput],
      template: `<vlm-simple-input type="number" min="1" max="999" [(ngModel)]="value" />`,
    })
    class Host {
      readonly value = signal<number | null>(1);
    }
    const { fixture, screen, box, enter } = await show(Host);
    for (const [typed, kept] of [
      ['0', 1],
      ['1500', 999],
      ['25', 25],
    ] as const) {
      await enter(typed);
      expect([box.value, screen.value()]).toEqual([String(kept), kept]);
    }
    await enter('');
    expect(screen.value()).toBeNull();
    box.dispatchEvent(new FocusEvent('blur'));
    await fixture.whenStable();
    expect([box.value, screen.value()]).toEqual(['1', 1]);
  });

  it('a code flows into its six boxes and is reported once, leading zero included', async () => {
    @Component({
      imports: [FormsModule, VlmCodeInput],
      template: `<vlm-code-input [ngModel]="'12'" (ngModelChange)="codes.push($event)" />`,
    })
    class Host {
      readonly codes: string[] = [];
    }
    const { screen, element, boxes, enter } = await show(Host);
    document.body.append(element);
    const texts = () => boxes.map((box) => box.value).join('|');
    expect(texts()).toBe('1|2||||');
    await enter('Code 012-34567');
    expect([texts(), screen.codes, document.activeElement]).toEqual(['0|1|2|3|4|5', ['012345'], boxes[5]]);
    await enter('', boxes[5]);
    boxes[5].dispatchEvent(new KeyboardEvent('keydown', { key: 'Backspace' }));
    expect([texts(), document.activeElement]).toEqual(['0|1|2|3|4|', boxes[4]]);
    await enter('98', boxes[4]);
    expect(screen.codes).toEqual(['012345', '012398']);
    element.remove();
  });

  it('take a focus that was asked for before they appeared', async () => {
    @Component({ imports: [VlmMdInput], template: `<vlm-md-input focusId="other" /><vlm-md-input focusId="name" />` })
    class Host {}
    vi.useFakeTimers();
    TestBed.inject(VlmFocusService).focus('name', 10);
    const fixture = TestBed.createComponent(Host);
    const element = fixture.nativeElement as HTMLElement;
    document.body.append(element);
    fixture.detectChanges();
    const isFocused = () => document.activeElement === element.querySelectorAll('input')[1];
    vi.advanceTimersByTime(9);
    expect(isFocused()).toBe(false);
    vi.advanceTimersByTime(1);
    expect(isFocused()).toBe(true);
    element.remove();
    vi.useRealTimers();
  });
});
