import type { Type } from '@angular/core';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { PlatformService } from '../../../core/platform/platform-service';
import { VlmDropdownMenuService } from '../../popups/vlm-dropdown-menu-service';
import { VlmItemApply } from '../../popups/vlm-item-apply';
import { VlmItemsSlot } from '../../popups/vlm-items-slot';
import { VlmDropdown } from './vlm-dropdown';
import { VlmDropdownCombobox } from './vlm-dropdown-combobox';
import { VlmDropdownMenu } from './vlm-dropdown-menu';
import { VlmDropdownService } from './vlm-dropdown-service';
import { VlmMdDropdown } from './vlm-md-dropdown';

describe('dropdowns', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    const platform = { getBackButtonIndex: () => 0, setBackButtonIndex: vi.fn() };
    TestBed.configureTestingModule({
      providers: [VlmDropdownService, VlmDropdownMenuService, { provide: PlatformService, useValue: platform }],
    });
  });
  afterEach(() => vi.useRealTimers());

  const settle = () => vi.advanceTimersByTimeAsync(50);

  async function show<T>(host: Type<T>) {
    const fixture = TestBed.createComponent(host);
    const element = fixture.nativeElement as HTMLElement;
    await settle();
    return {
      screen: fixture.componentInstance,
      element,
      isOpen: (selector: string) => element.querySelector(`${selector} .vlm-popover-opened`) !== null,
      click: async (selector: string) => {
        element.querySelector<HTMLElement>(selector)!.click();
        await settle();
      },
      press: async (selector: string, key: string) => {
        const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
        element.querySelector(selector)!.dispatchEvent(event);
        await settle();
      },
    };
  }

  it('obey their service, also when it was asked before they existed, but not while they are out of use', async () => {
    @Component({
      imports: [FormsModule, VlmDropdown, VlmDropdownCombobox, VlmDropdownMenu],
      template: `
        <vlm-dropdown dropDownId="late" />
        <vlm-dropdown id="disabled" dropDownId="disabled" disabled />
        <vlm-dropdown-combobox dropDownComboboxId="readonly" readonly />
        <vlm-dropdown-menu dropDownMenuId="late menu" />
      `,
    })
    class Host {}
    const pickers = TestBed.inject(VlmDropdownService);
    const menus = TestBed.inject(VlmDropdownMenuService);
    pickers.open('late');
    menus.open('late menu');
    const { isOpen } = await show(Host);
    pickers.open('disabled');
    menus.open('readonly');
    const open = () =>
      ['vlm-dropdown', '#disabled', 'vlm-dropdown-combobox', 'vlm-dropdown-menu'].filter((part) => isOpen(part));
    expect(open()).toEqual(['vlm-dropdown', 'vlm-dropdown-menu']);
    pickers.close();
    expect(open()).toEqual(['vlm-dropdown-menu']);
  });

  it('find a record by the letters that are typed in quick succession', async () => {
    @Component({
      imports: [FormsModule, VlmDropdown],
      template: `<vlm-dropdown [items]="items" [ngModel]="null" />`,
    })
    class Host {
      readonly items = ['Recall list', 'New patients', 'Orthodontics', 'New York', 'Old'].map((name) => ({ name }));
    }
    const { element, click } = await show(Host);
    document.body.append(element);
    await click('button');
    // What a pop-up holds can't have the focus in the tests' document, which opens none.
    element.querySelector('[popover]')?.removeAttribute('popover');
    const find = (letters: string) => {
      vi.advanceTimersByTime(2000);
      const list = element.querySelector('[role="listbox"]');
      for (const key of letters) list?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      return document.activeElement?.textContent.trim();
    };
    expect(find('or')).toBe('Orthodontics');
    expect(find('o')).toBe('Old');
    expect(find('oo')).toBe('Old');
    expect(find('new y')).toBe('New York');
    expect(find('n')).toBe('New patients');
  });

  it('report the whole chosen record, and show one that is not in the list', async () => {
    @Component({
      imports: [FormsModule, VlmDropdown],
      template: `<vlm-dropdown titleField="fieldName" supressMobile [items]="items" [(ngModel)]="value" />`,
    })
    class Host {
      readonly items = [
        { id: 0, fieldName: 'Do Not Import' },
        { id: 7, fieldName: 'Birthday' },
      ];
      readonly value = signal({ id: 9, fieldName: 'Old field' });
    }
    vi.spyOn(ScreenUtilService.prototype, 'getWidth').mockReturnValue(768);
    const { screen, element, isOpen, click, press } = await show(Host);
    const text = () => element.querySelector('.dropdown__selected-item')!.textContent;
    expect(text()).toBe('Old field');
    await click('.dropdown__layout');
    expect(isOpen('vlm-dropdown')).toBe(false);
    await press('.dropdown__layout', 'Enter');
    await click('[role="option"]:last-child');
    expect([screen.value(), text(), isOpen('vlm-dropdown')]).toEqual([screen.items[1], 'Birthday', false]);
  });

  it('a double click opens the list that comes to lie under the pointer, and chooses nothing from it', async () => {
    @Component({
      imports: [FormsModule, VlmMdDropdown],
      template: `<vlm-md-dropdown [items]="[{ id: 1, name: 'Canada' }]" [(ngModel)]="value" />`,
    })
    class Host {
      readonly value = signal<unknown>(null);
    }
    const { screen, element, click } = await show(Host);
    await click('.dropdown__layout');
    element.querySelector('[role="option"]')!.dispatchEvent(new MouseEvent('click', { detail: 2, bubbles: true }));
    expect(screen.value()).toBeNull();
    await click('[role="option"]');
    expect(screen.value()).toEqual({ id: 1, name: 'Canada' });
  });

  it('report exactly what the chosen entry of a combobox stands for', async () => {
    @Component({
      imports: [FormsModule, VlmDropdownCombobox, VlmItemApply, VlmItemsSlot],
      template: `
        <vlm-dropdown-combobox [ngModel]="null" (ngModelChange)="reported.push($event)">
          <ng-template vlmItemsSlot><button id="entry" [vlmItemApply]="false">Off</button></ng-template>
        </vlm-dropdown-combobox>
      `,
    })
    class Host {
      readonly reported: unknown[] = [];
    }
    const { screen, isOpen, click } = await show(Host);
    await click('#entry');
    await click('.combobox__button');
    await click('#entry');
    expect([screen.reported, isOpen('vlm-dropdown-combobox')]).toEqual([[false], false]);
  });
});
