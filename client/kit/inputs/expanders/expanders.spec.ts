import type { Type } from '@angular/core';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { VlmDropdownExpander } from './vlm-dropdown-expander';
import { VlmDropdownExpanderRtl } from './vlm-dropdown-expander-rtl';

describe('expanders', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  async function show(host: Type<unknown>) {
    const element = TestBed.createComponent(host).nativeElement as HTMLElement;
    const settle = () => vi.advanceTimersByTimeAsync(50);
    await settle();
    const click = async (selector: string) => {
      element.querySelector<HTMLElement>(selector)!.click();
      await settle();
    };
    return { element, click };
  }

  it('one that is reopened while it folds up stays open', async () => {
    const { element, click } = await show(VlmDropdownExpander);
    const state = () => element.firstElementChild!.className;
    for (let clicks = 0; clicks < 3; clicks++) await click('button');
    await vi.advanceTimersByTimeAsync(600);
    expect(state()).toBe('vlm-dropdown-expander vlm-dropdown-expander__opened');
    await click('button');
    expect(state()).toBe('vlm-dropdown-expander vlm-dropdown-expander__closing');
    await vi.advanceTimersByTimeAsync(500);
    expect(state()).toBe('vlm-dropdown-expander');
  });

  it.each([
    { width: 576, isPanelShown: true },
    { width: 577, isPanelShown: false },
  ])('open their panel only on phones ($width wide)', async ({ width, isPanelShown }) => {
    @Component({ imports: [VlmDropdownExpanderRtl], template: `<vlm-dropdown-expander-rtl panelId="step" />` })
    class Host {}
    vi.spyOn(ScreenUtilService.prototype, 'getWidth').mockReturnValue(width);
    const { element, click } = await show(Host);
    await click('.desktop');
    expect(element.querySelector('.vlm-rtl-panel__shown') !== null).toBe(isPanelShown);
  });
});
