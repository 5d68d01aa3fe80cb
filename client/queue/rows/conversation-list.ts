import { Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { LiveQueue } from '../live/live-queue';

/** What acts on a conversation at once, and is easily missed. */
const smallButtons = 'vlm-resolve-toggle, vlm-row-buttons';
/** Whoever has reached such a button presses it within this time. */
const aimingTime = 1000;
/** A menu that was left open holds up new texts no longer than this. */
const longestMenu = 10_000;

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
})
export class ConversationListComponent {
  private readonly liveQueue = inject(LiveQueue);
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private release?: ReturnType<typeof setTimeout>;

  constructor() {
    // As host listeners these would have the page checked for changes with each movement. Rows that move below a mouse
    // that lies still send none of them.
    for (const type of ['pointermove', 'pointerdown', 'focusin'])
      this.list.addEventListener(type, ({ target }) => {
        // A press ends where it began, or it is no click.
        if (type === 'pointerdown' || (target as Element).closest(smallButtons)) this.keepStill();
      });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.release);
      this.liveQueue.keepStill(false);
    });
  }

  private keepStill(longest = longestMenu): void {
    clearTimeout(this.release);
    this.liveQueue.keepStill(true);
    this.release = setTimeout(() => {
      // An open menu would close when its row moves.
      if (longest > 0 && this.list.querySelector('[aria-expanded="true"]')) this.keepStill(longest - aimingTime);
      else this.liveQueue.keepStill(false);
    }, aimingTime);
  }
}
