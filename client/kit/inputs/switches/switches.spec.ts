import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { VlmCheckbox } from './vlm-checkbox';
import { VlmRadioButton } from './vlm-radio-button';
import { VlmSquareSwitcher } from './vlm-square-switcher';
import { VlmSwitcher3 } from './vlm-switcher3';

@Component({
  imports: [FormsModule, VlmCheckbox, VlmRadioButton, VlmSquareSwitcher, VlmSwitcher3],
  template: `
    <vlm-checkbox [(ngModel)]="value" [disabled]="isDisabled()" />
    <vlm-radio-button group="mode" caption="One" [value]="1" [(ngModel)]="value" />
    <vlm-radio-button group="mode" caption="Two" [value]="2" [(ngModel)]="value" />
    <vlm-switcher3 invert [(ngModel)]="value" [disabled]="isDisabled()" />
    <vlm-square-switcher [(ngModel)]="value" />
  `,
})
class Screen {
  readonly value = signal<unknown>(undefined);
  readonly isDisabled = signal(false);
  readonly guarded = viewChild.required(VlmSquareSwitcher);
}

describe('switches', () => {
  async function show(value: unknown) {
    const fixture = TestBed.createComponent(Screen);
    const screen = fixture.componentInstance;
    screen.value.set(value);
    await fixture.whenStable();
    const find = (selector: string) =>
      (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>(selector)!;
    const click = async (selector: string) => {
      find(selector).click();
      await fixture.whenStable();
      return screen.value();
    };
    return { fixture, screen, find, click };
  }

  it('a checkbox shows what counts as true, and reports true and false', async () => {
    const { fixture, screen, find, click } = await show('yes');
    expect(find('.vlm-checked')).toBeTruthy();
    expect([await click('.vlm-checkbox'), await click('.vlm-checkbox')]).toEqual([false, true]);
    screen.isDisabled.set(true);
    await fixture.whenStable();
    expect(await click('.vlm-checkbox')).toBe(true);
  });

  it('a radio button is on for its very value only, and its caption works it', async () => {
    const { find, click } = await show('2');
    expect(find('.vlm-selected')).toBeNull();
    expect(await click('vlm-radio-button + vlm-radio-button label')).toBe(2);
    expect([find('.vlm-selected').textContent.trim(), find('.vlm-selected input').checked]).toEqual(['Two', true]);
  });

  it('an inverted switch is on while the value is false', async () => {
    const { find, click } = await show(false);
    expect(find('vlm-switcher3 input').checked).toBe(true);
    expect(await click('vlm-switcher3 input')).toBe(true);
  });

  it('a guarded switch moves back when its change is refused at once', async () => {
    const { screen, find, click } = await show(false);
    const checkCallback = () => Promise.resolve({ apply: false, val: undefined });
    screen.guarded().createBeforeCheckCallback({ checkCallback }, undefined);
    expect([await click('vlm-square-switcher input'), find('vlm-square-switcher input').checked]).toEqual([
      false,
      false,
    ]);
  });
});
