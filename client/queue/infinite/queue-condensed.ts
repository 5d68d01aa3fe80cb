/*
 * Supplies the template and the scrolling element for the infinite list, whose base class decides
 * which rows are drawn and when to load more. The two spacers take the height of the rows left
 * out, and the first also marks where the list begins when the base measures what is in sight.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { ConversationListComponent } from '../rows/conversation-list';
import { QueueInfiniteList } from './queue-infinite-list';
import { QueueRowComponent } from './queue-row';
import { ToTopComponent } from './to-top';

/** The queue as one long list, which scrolls with its page. */
@Component({
  selector: 'vlm-queue-condensed',
  imports: [ConversationListComponent, QueueRowComponent, ToTopComponent],
  template: `
    @if (isScrollButton()) {
      <vlm-to-top [isNew]="isNewMessage()" (topNavigaton)="onTopNavigation()" />
    }
    <vlm-conversation-list>
      <div #start [style.height.px]="room().before"></div>
      @for (message of rows(); track message.rowKey) {
        <vlm-queue-row #row [message]="message" [isFull]="true" (choose)="actions.goToThread($event, message)" />
      }
      <div [style.height.px]="room().behind"></div>
    </vlm-conversation-list>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class QueueCondensedComponent extends QueueInfiniteList {
  /**
   * The way back to the top appears beyond 100 pixels; at exactly 100 it is still hidden.
   */
  protected override readonly nearTop = 100;
  protected override get scroller(): HTMLElement {
    // Looked up on each access, and first after rendering, when the host already sits inside the
    // page. An ancestor with this class must exist.
    return this.host.closest<HTMLElement>('.queue-page')!;
  }
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
}
