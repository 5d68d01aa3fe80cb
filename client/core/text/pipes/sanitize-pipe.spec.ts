import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provoked } from '../../../testing/provoked';
import { SanitizeAsyncPipe } from './sanitize-async-pipe';
import { SanitizePipe } from './sanitize-pipe';

@Component({
  imports: [SanitizePipe],
  template: `<div tabindex="0" (click)="open('click')" (keydown.enter)="open('Enter')">
    <span [innerHTML]="text() | vlmSanitize: mode() : title()"></span>
  </div>`,
})
class Row {
  readonly text = signal('');
  readonly mode = signal('');
  readonly title = signal('');
  readonly opened: string[] = [];
  open(how: string) {
    this.opened.push(how);
  }
}

describe('vlmSanitize', () => {
  async function show(text: string, mode = '', title = '') {
    const fixture = TestBed.createComponent(Row);
    fixture.componentInstance.text.set(text);
    fixture.componentInstance.mode.set(mode);
    fixture.componentInstance.title.set(title);
    await fixture.whenStable();
    const span = (fixture.nativeElement as HTMLElement).querySelector('span')!;
    return { row: fixture.componentInstance, span, links: [...span.querySelectorAll('a')] };
  }

  it('shows what was typed and never runs it', async () => {
    const typed = 'a <b>b</b> <img src=x onerror=alert(1)> &lt; &amp; "c"';
    const { span } = await show(typed);
    expect(span.textContent).toBe(typed);
    expect(span.children.length).toBe(0);
  });

  it('keeps lines apart unless one line is wanted', async () => {
    expect((await show('a\r\nb\rc\nd')).span.innerHTML).toBe('a<br>b<br>c<br>d');
    expect((await show('a\nb', 'singleLine')).span.innerHTML).toBe('a\nb');
  });

  it('links addresses to exactly what stands there', async () => {
    const cases: [text: string, address: string | undefined][] = [
      ['Pay at https://pay.example/?a=1&copy=2&reg=3.', 'https://pay.example/?a=1&copy=2&reg=3'],
      ['(harbor.com/faq)', 'http://harbor.com/faq'],
      ['HTTP://HARBOR.COM', 'HTTP://HARBOR.COM'],
      ['ftps://files.harbor.dental/x', 'ftps://files.harbor.dental/x'],
      ['write to ada@harbor.com!', 'mailto:ada@harbor.com'],
      ['http://harbor.com/"onmouseover="alert(1)', 'http://harbor.com/"onmouseover="alert(1)'],
      ['file:///C:/harbor.com/setup.exe', undefined],
      ['javascript:alert(1)//harbor.com', undefined],
      ['at 5.30 for 2.50, or 10.30.am', undefined],
      ['See you then.It was fun', undefined],
    ];
    for (const [text, address] of cases) {
      const { span, links } = await show(text, '', 'Open "it"');
      expect(links[0]?.getAttribute('href'), text).toBe(address);
      expect(span.textContent).toBe(text);
      if (!links[0]) continue;
      expect(links[0]).toMatchObject({ target: '_blank', rel: 'noopener noreferrer', title: 'Open "it"' });
      expect(links[0].getAttributeNames()).not.toContain('onmouseover');
    }
  });

  it('keeps telephone numbers in one line, and leaves addresses that hold one alone', async () => {
    const { span, links } = await show('Call 202-555-0142, (202) 555-0143 or see harbor.com/202-555-0144?a=1');
    const numbers = [...span.querySelectorAll('.vlm-numbers')].map(({ textContent }) => textContent);
    expect(numbers).toEqual(['202-555-0142', '(202) 555-0143', '202-555-0144']);
    expect(links[0].getAttribute('href')).toBe('http://harbor.com/202-555-0144?a=1');
  });

  it('opens the link alone, not the row around it', async () => {
    const { row, span, links } = await show('see harbor.com');
    document.body.append(span.parentElement!);
    const press = (target: Element, event: Event) => target.dispatchEvent(event);
    const click = () => new MouseEvent('click', { bubbles: true, cancelable: true });
    const enter = () => new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
    // Not cancelled: the browser follows the link.
    expect(press(links[0], click())).toBe(true);
    expect(press(links[0], enter())).toBe(true);
    expect(row.opened).toEqual([]);
    press(span, click());
    press(span, enter());
    expect(row.opened).toEqual(['click', 'Enter']);
    span.parentElement!.remove();
  });
});

it('vlmSanitizeAsync keeps chips and drops links that open anything else than pages and mails', async () => {
  provoked('sanitizing HTML');
  @Component({ template: `<div [innerHTML]="markup()"></div>` })
  class Host {
    readonly markup = signal<unknown>('');
  }
  const fixture = TestBed.createComponent(Host);
  const markup =
    '<span class="vlm-chip">First Name</span> <a href="file:///etc/x">x</a><script>y</script> <a href="http://b.com">b.com</a>';
  fixture.componentInstance.markup.set(await TestBed.inject(SanitizeAsyncPipe).transform(markup));
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).firstElementChild!.innerHTML).toBe(
    '<span class="vlm-chip">First Name</span> x <a href="http://b.com" class="vlm-message-hyperlink" target="_blank" rel="noopener noreferrer">b.com</a>',
  );
});
