import { Component, inject, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import type { MergeTag } from './merge-tag';
import { VlmTagifyDirective } from './vlm-tagify';
import { VlmTagifyService } from './vlm-tagify-service';

const first = '$[MF_static.firstName]';
const review = '[review:7]';

@Component({
  imports: [FormsModule, VlmTagifyDirective],
  providers: [VlmTagifyService],
  template: `
    <label for="message">Message</label>
    <textarea id="message" vlmTagify [disabled]="isClosed()" [(ngModel)]="text"></textarea>
    <textarea vlmTagify [(ngModel)]="other"></textarea>
    <input />
  `,
})
class Screen {
  readonly text = signal('');
  readonly other = signal('');
  readonly isClosed = signal(false);
  readonly editor = viewChild.required(VlmTagifyDirective);
  readonly service = inject(VlmTagifyService);
}

describe('the merge-field editor', () => {
  let screen: Screen;
  let page: HTMLElement;
  let settle: () => Promise<void>;
  let firstName: MergeTag;

  const surface = (index = 0) => page.querySelectorAll<HTMLElement>('[role=textbox]')[index];
  const chips = () => [...surface().querySelectorAll('.vlm-chip-tagify')].map((chip) => chip.textContent);

  /** What a browser does with a key. */
  async function type(text: string, target = document.activeElement!) {
    const options = { inputType: 'insertText', data: text, bubbles: true, cancelable: true };
    if (target.dispatchEvent(new InputEvent('beforeinput', options))) {
      const node = new Text(text);
      document.getSelection()!.getRangeAt(0).insertNode(node);
      document.getSelection()!.collapse(node, text.length);
      target.dispatchEvent(new InputEvent('input', options));
    }
    await settle();
  }

  async function press(key: string) {
    surface().dispatchEvent(new KeyboardEvent('keydown', { key, ctrlKey: true, bubbles: true }));
    await settle();
  }

  async function paste(data: Record<string, string>) {
    const event = new Event('paste', { bubbles: true, cancelable: true });
    const clipboardData = { types: Object.keys(data), getData: (format: string) => data[format] ?? '' };
    surface().dispatchEvent(Object.assign(event, { clipboardData }));
    await settle();
  }

  async function show() {
    const fixture = TestBed.createComponent(Screen);
    screen = fixture.componentInstance;
    page = fixture.nativeElement as HTMLElement;
    document.body.append(page);
    settle = async () => {
      await fixture.whenStable();
      await new Promise((resolve) => setTimeout(resolve));
    };
    await settle();
  }

  async function offerTags() {
    const payload = { data: null, id: 7, alert: false } as const;
    firstName = { text: 'First <b>name</b>', value: first, payload: { ...payload, alert: true, type: 'mergeField' } };
    screen.service.initializeOrUpdate({ tags: [firstName] }, 'mergeField');
    const campaign: MergeTag = { text: 'Map', value: review, payload: { ...payload, type: 'reviewsField' } };
    screen.service.initializeOrUpdate({ tags: [campaign] }, 'reviewsField');
    await settle();
  }

  beforeEach(async () => {
    await show();
    await offerTags();
  });

  it('puts a field chosen elsewhere at the caret of the addressed editor, and goes on after it', async () => {
    surface().focus();
    await type('Hi!');
    document.getSelection()!.collapse(surface().firstChild, 2);
    page.querySelector('input')!.focus();
    screen.service.insertTag(firstName, page.querySelector('textarea')!);
    await type('?');
    expect([screen.text(), screen.other()]).toEqual([`Hi ${first}?!`, '']);
    expect(chips()).toEqual(['First <b>name</b>']);
  });

  it('puts emoji one after the other while the focus is in their picker', async () => {
    surface().focus();
    await type('ab');
    document.getSelection()!.collapse(surface().firstChild, 1);
    // The browser leaves the selection behind.
    surface().blur();
    for (const emoji of ['🙂', '👍', '🎉']) screen.editor().insertText(emoji);
    expect(screen.text()).toBe('a🙂👍🎉b');
  });

  it('takes nothing that the browser types or pastes into it while the focus is elsewhere', async () => {
    surface().focus();
    await type('Hello');
    page.querySelector('input')!.focus();
    await type('1/20', surface());
    await paste({ 'text/plain': '2027' });
    expect([screen.text(), surface().textContent]).toEqual(['Hello', 'Hello']);
  });

  it('shows what the screen writes, and takes nothing back to a former text', async () => {
    screen.text.set(`To ${first} & <i> ${review}`);
    await settle();
    expect(surface().textContent).toBe('To First <b>name</b> & <i> Map');
    surface().focus();
    await type('!');
    screen.text.set('To Ben');
    await settle();
    await press('z');
    expect([surface().textContent, screen.text()]).toEqual(['To Ben', 'To Ben']);

    await type('!');
    await press('z');
    screen.service.updateValueFromExternal('To Ben');
    await press('y');
    expect(surface().textContent).toBe('To Ben');
  });

  it('is a plain text area until there are fields, and whoever is writing then goes on at the same place', async () => {
    await show();
    const field = page.querySelector('textarea')!;
    field.focus();
    field.value = `Hi ${first}`;
    field.setSelectionRange(2, 2);
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await settle();
    const typed = screen.text();
    await offerTags();
    expect([typed, chips()]).toEqual([`Hi ${first}`, ['First <b>name</b>']]);

    await type('!');
    expect(screen.text()).toBe(`Hi! ${first} `);
    screen.text.set(typed);
    await settle();
    expect(surface().textContent).toBe('Hi First <b>name</b>');
  });

  it('shows the fields of a text also when they become known after it', async () => {
    const late = { ...firstName, text: 'Late', value: '$[MF_late]' };
    screen.text.set(`Hi ${late.value}!`);
    await settle();
    surface().focus();
    screen.service.initializeOrUpdate({ tags: [late] }, 'mergeField');
    await type('!');
    expect([chips(), screen.text()]).toEqual([['Late'], `Hi ${late.value}!!`]);
  });

  it('leaves what is typed alone when the screen hears of it', async () => {
    surface().focus();
    await type('“Hi” ');
    expect(screen.text()).toBe('"Hi"');
    await type('Ann');
    expect([surface().textContent, screen.text()]).toEqual(['“Hi” Ann', '"Hi" Ann']);
  });

  it('takes an edit back and makes it again, chips included', async () => {
    surface().focus();
    await type('Hi ');
    screen.service.insertTag(firstName);
    screen.service.removeTags([firstName]);
    await settle();
    const seen = [screen.text()];
    for (const key of ['z', 'z', 'z', 'y', 'y']) {
      await press(key);
      seen.push(screen.text());
    }
    expect(seen).toEqual(['Hi', `Hi ${first} `, 'Hi', '', 'Hi', `Hi ${first} `]);
  });

  it('draws a field anew without moving the caret behind it', async () => {
    screen.service.insertTag(firstName, page.querySelector('textarea')!);
    const known = { ...firstName, text: 'Luis', payload: { ...firstName.payload!, alert: false } };
    screen.service.updateTags([{ valueKey: first, tag: known }]);
    await type('!');
    expect([chips(), screen.text()]).toEqual([['Luis'], `${first}!`]);
    expect(surface().querySelector('.vlm-chip__alert')).toBeNull();
  });

  it('tells which field the user removed, once the text is without it', async () => {
    screen.text.set(`${review} ${first} ${first}`);
    await settle();
    const removed: unknown[] = [];
    screen.service.removeTagEvent$.subscribe((tag) => removed.push(tag, screen.editor().value));
    surface().querySelectorAll<HTMLElement>('.vlm-chip__icon')[1].click();
    expect(removed).toEqual([firstName, `${review}  ${first} `]);
  });

  it.each([
    ['text, never markup', { 'text/html': '<b>x</b>', 'text/plain': '<b>x</b>\r\ny' }, '<b>x</b>\r\ny'],
    ['the text of a word processor', { 'text/plain': 'x', 'text/rtf': '{x}', Files: '' }, 'x'],
    ['no address of a picture', { 'text/plain': 'https://x.example/a.png', Files: '' }, ''],
  ])('pastes %s', async (_, data, text) => {
    surface().focus();
    await paste(data);
    expect(screen.text()).toBe(text);
  });

  it('takes no more than its field, typed, pasted or chosen, and counts the tokens', async () => {
    const field = page.querySelector('textarea')!;
    field.maxLength = first.length + 6;
    surface().focus();
    await type('ab');
    screen.service.insertTag(firstName, field);
    await paste({ 'text/plain': 'c🙂d' });
    const pasted = screen.text();
    await type('d');
    await type('e');
    screen.service.insertTag(firstName, field);
    expect([pasted, screen.text()]).toEqual([`ab ${first} c`, `ab ${first} cd`]);
  });

  it('keeps the fields of a text that is copied from one place to another', async () => {
    screen.text.set(`Hi ${first}, all`);
    await settle();
    surface().focus();
    document.getSelection()!.selectAllChildren(surface());
    const data: Record<string, string> = {};
    const clipboardData = { setData: (format: string, text: string) => (data[format] = text) };
    surface().dispatchEvent(Object.assign(new Event('cut', { cancelable: true }), { clipboardData }));
    expect([screen.text(), data['text/plain']]).toEqual(['', 'Hi First <b>name</b>, all']);
    await paste(data);
    expect([screen.text(), chips().length]).toEqual([`Hi ${first}, all`, 1]);
  });

  it('goes by the name and the state of its field', async () => {
    expect(surface().getAttribute('aria-label')).toBe('Message');
    page.querySelector('textarea')!.focus();
    expect(document.activeElement).toBe(surface());
    screen.isClosed.set(true);
    await settle();
    await paste({ 'text/plain': 'x' });
    expect([surface().getAttribute('contenteditable'), screen.text()]).toEqual(['false', '']);
  });
});
