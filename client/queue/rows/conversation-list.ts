import { Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { LiveQueue } from '../live/live-queue';
import { QueueRowActions } from './queue-row-actions';

/** A pointer or keyboard that has been left lying on a control holds up new texts no longer than this. */
const longestRest = 30_000;
/** A finger has left the screen before its click comes. */
const afterLeaving = 300;

/** The conversations around. A click or key there never meets another one than that for which it was meant. */
@Component({
  selector: 'vlm-conversation-list',
  imports: [VlmOneStop],
  template: `
    <div vlmOneStop="[data-row]">
      <div role="feed" aria-label="Conversations"><ng-content /></div>
    </div>
  `,
  styles: ':host { display: block; }',
  host: { '(focusin)': 'enter($event)' },
})
export class ConversationListComponent {
  private readonly actions = inject(QueueRowActions);
  private readonly liveQueue = inject(LiveQueue);
  private readonly isOnControl = { pointer: false, keyboard: false };
  private release?: ReturnType<typeof setTimeout>;

  constructor() {
    const list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // As host listeners these would have the page checked for changes with each row that the pointer passes.
    for (const type of ['pointerover', 'pointermove'])
      list.addEventListener(type, (event) => this.rest('pointer', this.actions.isForControl(event)));
    list.addEventListener('pointerleave', () => this.rest('pointer', false));
    list.addEventListener('focusout', () => this.rest('keyboard', false));
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.release);
      this.liveQueue.keepStill(false);
    });
  }

  protected enter(event: FocusEvent): void {
    const isByKey = (event.target as Element).matches(':focus-visible');
    this.rest('keyboard', isByKey && this.actions.isForControl(event));
  }

  /** Keeps the order while somebody is about to use a control. */
  private rest(by: 'pointer' | 'keyboard', isOnControl: boolean): void {
    this.isOnControl[by] = isOnControl;
    const isInUse = this.isOnControl.pointer || this.isOnControl.keyboard;
    clearTimeout(this.release);
    if (isInUse) this.liveQueue.keepStill(true);
    this.release = setTimeout(() => this.liveQueue.keepStill(false), isInUse ? longestRest : afterLeaving);
  }
}
