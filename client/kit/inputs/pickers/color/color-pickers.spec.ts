import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { PLATFORM_SPECIFIC } from '../../../../core/platform/platform-adapter';
import { WebPlatformAdapter } from '../../../../core/platform/web-platform-adapter';
import { DialogService } from '../../../dialogs/dialog-service';
import { toHex, toHsv } from './color-math';
import { VlmColorPickerPopup } from './vlm-color-picker-popup';
import { VlmColorPickerService } from './vlm-color-picker-service';
import { VlmLineColorPicker2 } from './vlm-line-color-picker2';

it('colours survive the way to the wheel and back', () => {
  for (let color = 0; color < 0x1000000; color += 4099) {
    const hex = `#${color.toString(16).padStart(6, '0')}`;
    expect(toHex(toHsv(hex))).toBe(hex);
  }
  expect(toHex(toHsv('#ABC'))).toBe('#aabbcc');
});

@Component({
  imports: [FormsModule, VlmColorPickerPopup, VlmLineColorPicker2],
  template: `
    @if (isShown()) {
      <vlm-color-picker-popup
        colorPopupId="brand"
        [ngModel]="'#056fc7'"
        (ngModelChange)="reported.push($event)"
        (onApply)="applied.push($event)"
      />
    }
    <vlm-line-color-picker2 [ngModel]="'#056fc7'" (ngModelChange)="reported.push($event)" />
    <p>elsewhere</p>
  `,
})
class Screen {
  readonly isShown = signal(true);
  readonly reported: string[] = [];
  readonly applied: string[] = [];
}

describe('colour pickers', () => {
  async function show(width = 1440) {
    vi.stubGlobal('innerWidth', width);
    TestBed.configureTestingModule({ providers: [{ provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter }] });
    const fixture = TestBed.createComponent(Screen);
    document.body.className = 'vlm-app';
    document.body.append(fixture.nativeElement);
    await fixture.whenStable();
    const find = (selector: string) =>
      (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>(selector)!;
    /** Pop-ups hear of clicks elsewhere only a moment after they have opened. */
    const settle = async (milliseconds = 20) => {
      await new Promise((resolve) => setTimeout(resolve, milliseconds));
      await fixture.whenStable();
    };
    const click = (selector: string) => {
      find(selector).click();
      return settle();
    };
    const type = (text: string) => {
      find('.vlm-color-picker__selected-value').value = text;
      find('.vlm-color-picker__selected-value').dispatchEvent(new Event('input'));
    };
    return { screen: fixture.componentInstance, find, click, type, settle };
  }

  afterEach(() => {
    vi.unstubAllGlobals();
    document.body.className = '';
  });

  it('a colour that was only tried gives way to the old one, whatever closes the popup', async () => {
    const { screen, click, type, settle } = await show();
    TestBed.inject(VlmColorPickerService).openPicker('brand');
    await settle();
    type('ab');
    type('abc');
    await click('p');
    expect(screen.reported.splice(0)).toEqual(['#abc', '#056fc7']);

    await click('vlm-color-picker-popup button');
    type('abc');
    screen.isShown.set(false);
    await settle();
    expect([screen.reported, screen.applied]).toEqual([['#abc', '#056fc7'], []]);
  });

  it('an applied colour stays', async () => {
    const { screen, click, type } = await show();
    await click('vlm-color-picker-popup button');
    // As other programs copy it.
    type('#abc ');
    await click('.apply-button button');
    expect([screen.reported.at(-1), screen.applied]).toEqual(['#abc', ['#abc']]);
  });

  it('on a phone the popup is a dialog, and without an answer the old colour comes back', async () => {
    const { screen, click } = await show(390);
    const ask = vi.spyOn(TestBed.inject(DialogService), 'ask');
    for (const result of [undefined, '#abcdef']) {
      ask.mockResolvedValueOnce(result);
      await click('vlm-color-picker-popup button');
    }
    expect([screen.reported, screen.applied]).toEqual([['#056fc7', '#abcdef'], ['#abcdef']]);
  });

  it('the line reports a preset at once, and a colour of its wheel when it closes', async () => {
    const { screen, find, click, type, settle } = await show();
    await click('vlm-line-color-picker2 button');
    await click('vlm-line-color-picker2 [aria-label="#288201"]');
    expect([screen.reported.splice(0), find('.line-picker__line2')]).toEqual([['#288201'], null]);
    await settle(50);
    await click('vlm-line-color-picker2 button');
    type('123456');
    expect(screen.reported).toEqual([]);
    await click('p');
    expect(screen.reported).toEqual(['#123456']);
  });
});
