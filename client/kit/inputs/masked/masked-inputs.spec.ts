import type { Type } from '@angular/core';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { VlmBlackInput } from '../black/vlm-black-input';
import { VlmMdCurrencyInput } from './vlm-md-currency-input';
import { VlmMdMaskedInput } from './vlm-md-masked-input';

describe('masked inputs', () => {
  async function show<T>(host: Type<T>) {
    const fixture = TestBed.createComponent(host);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const box = element.querySelector('input')!;
    const enter = async (text: string) => {
      box.value = text;
      box.dispatchEvent(new InputEvent('input', { bubbles: true }));
      await fixture.whenStable();
    };
    return { fixture, screen: fixture.componentInstance, element, box, enter };
  }

  it('an amount is shown with its marks and reported as a number', async () => {
    @Component({
      imports: [FormsModule, VlmMdCurrencyInput],
      template: `<vlm-md-currency-input [(ngModel)]="value" />`,
    })
    class Host {
      readonly value = signal<number | null>(0);
    }
    const { fixture, screen, box, enter } = await show(Host);
    const state = () => [box.value, screen.value()];
    const sign = async (data: string) => {
      box.dispatchEvent(new InputEvent('beforeinput', { data, inputType: 'insertText', cancelable: true }));
      await fixture.whenStable();
    };
    expect(state()).toEqual(['$0.00', 0]);
    await enter('1234');
    expect(state()).toEqual(['$1,234.00', 1234]);
    await sign('-');
    await sign('-');
    expect(state()).toEqual(['-$1,234.00', -1234]);
    await sign('+');
    expect(state()).toEqual(['$1,234.00', 1234]);
    await enter('');
    expect(state()).toEqual(['', null]);
  });

  it('a value without separators is shown with them, and reported so once it is edited', async () => {
    @Component({
      imports: [FormsModule, VlmMdMaskedInput],
      template: `<vlm-md-masked-input mask="00-0000000" [(ngModel)]="value" />`,
    })
    class Host {
      readonly value = signal('123456789');
    }
    const { screen, box, enter } = await show(Host);
    expect([box.value, screen.value()]).toEqual(['12-3456789', '123456789']);
    await enter('98x7');
    expect([box.value, screen.value()]).toEqual(['98-7', '98-7']);
  });

  it('a hidden value can be edited only in sight, and a missing one is a dash while it cannot', async () => {
    @Component({
      imports: [FormsModule, VlmBlackInput],
      template: `<vlm-black-input hiddenValue [readonly]="isReadonly()" [(ngModel)]="value" />`,
    })
    class Host {
      readonly isReadonly = signal(false);
      readonly value = signal('hk-20');
    }
    const { fixture, screen, element, box } = await show(Host);
    const state = () => [box.type, box.readOnly, box.value];
    expect(state()).toEqual(['password', true, 'hk-20']);
    element.querySelector('button')!.click();
    await fixture.whenStable();
    expect(state()).toEqual(['text', false, 'hk-20']);
    screen.value.set('');
    screen.isReadonly.set(true);
    await fixture.whenStable();
    expect(state()).toEqual(['text', true, '–']);
    screen.isReadonly.set(false);
    await fixture.whenStable();
    expect(state()).toEqual(['text', false, '']);
  });
});
