import type { PipeTransform } from '@angular/core';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HideReviewRequestPipe } from './hide-review-request-pipe';
import { PluralPipe } from './plural-pipe';
import { ReplaceCopyBrDirective } from './replace-copy-br-directive';
import { TelPipe } from './tel-pipe';
import { UsePipe } from './use-pipe';
import { ZeroNotDefinedPipe } from './zero-not-defined-pipe';

it('show numbers and counts', () => {
  const tel = TestBed.inject(TelPipe);
  const cases: [pipe: PipeTransform, args: unknown[], text: unknown][] = [
    [tel, ['+12025550131'], '202-555-0131'],
    [tel, [92025550131], '202-555-0131'],
    [tel, ['(202) 555-0131'], '(202) 555-0131'],
    [tel, ['5550131'], '5550131'],
    [tel, [0], ''],
    [new PluralPipe(), [1, 'text'], 'text'],
    [new PluralPipe(), [0, 'text'], 'texts'],
    [new PluralPipe(), [undefined, 'reply', ' all'], 'reply all'],
    [new PluralPipe(), [-2, 'text'], 'text'],
    [new ZeroNotDefinedPipe(), [5], '5'],
    [new ZeroNotDefinedPipe(), [''], 0],
    [new HideReviewRequestPipe(), ['[review:7]Thanks[review:123] [review:a]'], 'Thanks [review:a]'],
  ];
  for (const [pipe, [value, ...args], text] of cases) expect(pipe.transform(value, ...args)).toBe(text);
});

it('vlmUsePipe takes a pipe class or the name that a screen provides', async () => {
  @Component({
    imports: [UsePipe],
    providers: [{ provide: 'vlmCents', useValue: { transform: (value: number, unit: string) => value * 100 + unit } }],
    template: `{{ '2025550131' | vlmUsePipe: tel }} {{ 2 | vlmUsePipe: 'vlmCents' : 'c' }}`,
  })
  class Host {
    readonly tel = TelPipe;
  }
  const fixture = TestBed.createComponent(Host);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent).toBe('202-555-0131 200c');
});

it('vlmReplaceCopyBrDirective copies plain line feeds instead of the platform’s own text', async () => {
  @Component({ imports: [ReplaceCopyBrDirective], template: `<p vlmReplaceCopyBrDirective>text</p>` })
  class Host {}
  const fixture = TestBed.createComponent(Host);
  await fixture.whenStable();
  vi.spyOn(document, 'getSelection').mockReturnValue({ toString: () => 'one\r\ntwo' } as Selection);
  const clipboard = new Map<string, string>();
  const event = new Event('copy', { bubbles: true, cancelable: true });
  Object.assign(event, { clipboardData: { setData: (type: string, text: string) => clipboard.set(type, text) } });
  (fixture.nativeElement as HTMLElement).querySelector('p')!.dispatchEvent(event);
  expect(clipboard.get('text/plain')).toBe('one\ntwo');
  expect(event.defaultPrevented).toBe(true);
  vi.restoreAllMocks();
});
