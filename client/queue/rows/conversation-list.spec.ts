import { Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LiveQueue } from '../live/live-queue';
import { ConversationListComponent } from './conversation-list';

@Component({
  selector: 'vlm-test-queue',
  imports: [ConversationListComponent],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <vlm-conversation-list>
      <article>Dana Okafor <vlm-row-buttons>Reply</vlm-row-buttons></article>
    </vlm-conversation-list>
  `,
})
class Host {}

it.each([
  ['a press on a conversation', 'article', 'pointerdown', true],
  ['a mouse on its way to a small button', 'vlm-row-buttons', 'pointermove', true],
  ['a mouse above a conversation', 'article', 'pointermove', false],
  ['rows that move below a mouse', 'vlm-row-buttons', 'pointerover', false],
])('lets nothing move for a second for %s: %s %s, %s', (_, selector, type, isStill) => {
  // The fake clock must be in place before the event, since the list starts its timer while
  // handling it.
  vi.useFakeTimers();
  const keepStill = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: LiveQueue, useValue: { keepStill } }] });
  const page: HTMLElement = TestBed.createComponent(Host).nativeElement;
  // The list listens on its own element, so the event has to bubble up from the child.
  page.querySelector(selector)!.dispatchEvent(new Event(type, { bubbles: true }));
  expect(keepStill.mock.calls).toEqual(isStill ? [[true]] : []);
  // No menu is open here, so the first timer already lets go.
  vi.advanceTimersByTime(1000);
  expect(keepStill.mock.calls).toEqual(isStill ? [[true], [false]] : []);
  vi.useRealTimers();
});
