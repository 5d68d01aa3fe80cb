import type { Type } from '@angular/core';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { provoked } from '../../../testing/provoked';
import { VlmMdInput } from '../text/vlm-md-input';
import { CbContent } from './cb-content';
import { VlmCopy } from './vlm-copy';
import { VlmLatinizeDir } from './vlm-latinize-dir';
import { VlmRemoveNonDigPasteDirective } from './vlm-remove-non-dig-paste-directive';
import { VlmUrlProtocolFix } from './vlm-url-protocol-fix';

describe('input behaviour', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  async function show<T>(host: Type<T>) {
    const fixture = TestBed.createComponent(host);
    await vi.advanceTimersByTimeAsync(100);
    return { screen: fixture.componentInstance, element: fixture.nativeElement as HTMLElement };
  }

  it('corrects what is typed, in the box and in the value, and keeps the caret', async () => {
    @Component({
      imports: [FormsModule, VlmLatinizeDir, VlmMdInput, VlmUrlProtocolFix],
      template: `
        <textarea vlmLatinizeDir [(ngModel)]="text"></textarea>
        <vlm-md-input vlmUrlProtocolFix [(ngModel)]="url" />
      `,
    })
    class Host {
      readonly text = signal('');
      readonly url = signal('');
    }
    const { screen, element } = await show(Host);
    const type = async (box: HTMLTextAreaElement | HTMLInputElement, text: string, caret: number) => {
      box.value = text;
      box.setSelectionRange(caret, caret);
      box.dispatchEvent(new InputEvent('input', { bubbles: true }));
      await vi.advanceTimersByTimeAsync(20);
      return [box.value, box.selectionStart];
    };
    expect(await type(element.querySelector('textarea')!, '“José… ﬃ” 👍', 7)).toEqual(['"José... ffi" 👍', 9]);
    expect(screen.text()).toBe('"José... ffi" 👍');
    await type(element.querySelector('input')!, 'HTTPS://Harbor.com', 5);
    expect(screen.url()).toBe('https://Harbor.com');
  });

  it('takes the digits of a pasted number', async () => {
    @Component({
      imports: [FormsModule, VlmRemoveNonDigPasteDirective],
      template: `<input vlmRemoveNonDigPasteDirective [(ngModel)]="phone" />`,
    })
    class Host {
      readonly phone = signal('1');
    }
    const { screen, element } = await show(Host);
    const event = new Event('paste', { bubbles: true, cancelable: true });
    Object.assign(event, { clipboardData: { getData: () => ' (202) 555-0131' } });
    element.querySelector('input')!.dispatchEvent(event);
    expect([event.defaultPrevented, screen.phone()]).toEqual([true, '2025550131']);
  });

  it('confirms a copy for two seconds, but only one that succeeded', async () => {
    @Component({ imports: [CbContent, VlmCopy], template: `<button cbContent="key" [vlmCopy]="popup">Copy</button>` })
    class Host {
      readonly popup = { show: vi.fn(), hide: vi.fn() };
    }
    provoked('The text was not copied.');
    const writeText = vi.fn().mockRejectedValueOnce(new Error()).mockResolvedValue(undefined);
    Object.assign(navigator, { clipboard: { writeText } });
    const { screen, element } = await show(Host);
    const button = element.querySelector('button')!;
    const click = async () => {
      button.click();
      await vi.advanceTimersByTimeAsync(0);
    };
    await click();
    expect(screen.popup.show).not.toHaveBeenCalled();
    await click();
    expect(writeText).toHaveBeenLastCalledWith('key');
    expect([button.className, screen.popup.show.mock.calls.length]).toEqual(['vlm-copied', 1]);
    vi.advanceTimersByTime(2000);
    expect([button.className, screen.popup.hide.mock.calls.length]).toEqual(['', 1]);
  });
});
