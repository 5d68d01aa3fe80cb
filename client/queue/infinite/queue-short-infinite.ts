/*
 * Draws the rows of a conversation list that scrolls within its own element, and hands the message
 * of a clicked row to the parent. The rows stand between two spacers whose heights come from
 * `room()`. The parent sets `contactId`, by which the row of the open conversation is marked.
 */
import { Component, ElementRef, inject, input, output } from '@angular/core';
import type { QueueMessage } from '../queue-message';
import { ConversationListComponent } from '../rows/conversation-list';
import { QueueInfiniteList } from './queue-infinite-list';
import { QueueRowComponent } from './queue-row';
import { ToTopComponent } from './to-top';

/** The queue beside a conversation: a click on a row shows the conversation there. */
@Component({
  selector: 'vlm-queue-short-infinite',
  imports: [ConversationListComponent, QueueRowComponent, ToTopComponent],
  template: `
    @if (isScrollButton()) {
      <vlm-to-top [isNew]="isNewMessage()" (topNavigaton)="onTopNavigation()" />
    }
    <vlm-conversation-list>
      <div #start [style.height.px]="room().before"></div>
      @for (message of rows(); track message.rowKey) {
        <vlm-queue-row
          #row
          [message]="message"
          [isChosen]="message.contactId === contactId()"
          (choose)="selectThreadForMessage($event, message)"
        />
      }
      <div [style.height.px]="room().behind"></div>
    </vlm-conversation-list>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      overflow-y: auto;
    }
  `,
})
export class QueueShortInfiniteComponent extends QueueInfiniteList {
  /** Whose conversation is shown. */
  readonly contactId = input<ContactId>();
  readonly selectCustomer = output<QueueMessage>();

  protected override readonly nearTop = 50;
  /**
   * It is the host that has the `overflow-y: auto`, not the window or an inner element.
   */
  protected override readonly scroller = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  selectThreadForMessage(event: Event, message: QueueMessage): void {
    // A click meant for a control inside the row must not open the conversation as well.
    if (!this.actions.isForControl(event)) this.selectCustomer.emit(message);
  }
}
