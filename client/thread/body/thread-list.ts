import type { ElementRef } from '@angular/core';
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import type { ThreadRow } from '../messages/conversation';
import { ConversationService } from './conversation-service';
import { ThreadMessageComponent } from './thread-message';

/** The height of a short message, and of others until they have been drawn. */
const usualHeight = 74;
/** What the day takes above a message that begins one. */
const dayHeight = 27;
/** What the heads above the messages and the composer below them take of the window. */
const frameHeight = 240;
/** So far beyond what is in sight messages are drawn, in pixels. */
const margin = 600;
/** Rows come near and leave in groups, since with each change the browser lays out and paints them all. */
const groupSize = 4;
/** So many more rows fit into a frame, also on a slow machine. */
const fewRows = 2;
/** Older messages are asked for while so many known ones are still to be drawn. */
const reserve = 10;

/**
 * The messages of the open conversation, of which only those around the visible part exist in the page. Whoever reads
 * the end stays there, and others keep what they read, whatever comes or grows.
 */
@Component({
  selector: 'vlm-thread-list',
  imports: [ThreadMessageComponent, VlmButton2, VlmOneStop],
  template: `
    <div
      #viewport
      class="vlm-viewport"
      role="region"
      aria-label="Messages"
      vlmOneStop="[data-row]"
      beginAt="vlm-thread-message:last-of-type *"
    >
      <div #content class="vlm-content">
        <div #before class="vlm-room" [style.height.px]="room().before"></div>
        @for (row of rows(); track row) {
          <vlm-thread-message [row]="row" />
        }
        <div class="vlm-room" [style.height.px]="room().behind"></div>
      </div>
    </div>
    @if (isLoadingOlder()) {
      <i class="vlm-loading fas fa-circle-notch fa-spin" role="progressbar" aria-label="Loading older messages"></i>
    } @else if (isOlderMissing()) {
      <vlm-button2 class="vlm-older vlm-outline" (onClick)="loadOlder()">Load older messages</vlm-button2>
    }
  `,
  styleUrl: './thread-list.scss',
})
export class ThreadListComponent {
  private readonly conversationService = inject(ConversationService);
  private readonly conversation = this.conversationService.conversation;
  private readonly viewport = viewChild.required<ElementRef<HTMLElement>>('viewport');
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  private readonly before = viewChild.required<ElementRef<HTMLElement>>('before');
  private readonly messages = viewChildren(ThreadMessageComponent);

  protected readonly isLoadingOlder = signal(false);
  /** Older messages could not be loaded; they are asked for again when the user wants it. */
  protected readonly isOlderMissing = signal(false);

  private readonly known = computed(() => {
    const rows = this.conversation.rows();
    // The oldest one waits for the one before it, which decides whether it begins a day.
    return this.conversation.hasOlder ? rows.slice(1) : rows;
  });
  /** They fill the window. */
  private readonly firstRows = Math.ceil((inject(ScreenUtilService).getHeight() - frameHeight) / usualHeight);
  /** Which rows are drawn, counted from the newest. */
  private readonly drawn = signal(
    { from: 0, to: this.firstRows },
    { equal: (a, b) => a.from === b.from && a.to === b.to },
  );
  private readonly parts = computed(() => {
    const rows = this.known();
    const { from, to } = this.drawn();
    const [start, end] = [to, from].map((count) => Math.max(rows.length - count, 0));
    return { before: rows.slice(0, start), drawn: rows.slice(start, end), behind: rows.slice(end) };
  });
  protected readonly rows = computed(() => this.parts().drawn);
  /** What the rows take that are not drawn. */
  protected readonly room = computed(() => {
    const { before, behind } = this.parts();
    const heightOf = (rows: readonly ThreadRow[]) => rows.reduce((sum, row) => sum + this.heightOf(row), 0);
    return { before: heightOf(before), behind: heightOf(behind) };
  });
  private readonly heights = new Map<ThreadRow, number>();

  private isAtEnd = true;
  /** How far the list could be scrolled when it was painted last. */
  private end = 0;
  /** The first message that was drawn then, and its place in the list. */
  private first?: { message: ThreadMessageComponent; top: number };

  constructor() {
    let listed = untracked(this.conversation.rows);
    effect(() => {
      const rows = this.conversation.rows();
      const start = rows.indexOf(listed[0]);
      if (start < 0 || rows.length - start > listed.length) untracked(() => this.scrollToBottomOfPage());
      listed = rows;
    });
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const viewport = this.viewport().nativeElement;
      const onScroll = () => {
        this.isAtEnd = this.distance() <= 1;
        this.draw();
      };
      viewport.addEventListener('scroll', onScroll, { passive: true });
      // It comes before the painting, and each time that rows were drawn, too: there may be more to come.
      const observer = new ResizeObserver(() => {
        for (const message of this.messages()) this.heights.set(message.row(), message.height);
        this.keepPlace();
        this.draw();
      });
      for (const part of [viewport, this.content().nativeElement, this.before().nativeElement]) observer.observe(part);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  protected async loadOlder(): Promise<void> {
    if (this.isLoadingOlder() || !this.conversation.hasOlder) return;
    this.isLoadingOlder.set(true);
    this.isOlderMissing.set(false);
    const older = await this.conversationService.togglePreviousMessageButton();
    this.isLoadingOlder.set(false);
    this.isOlderMissing.set(!older.length && this.conversation.hasOlder);
  }

  /** Scrolls by what has changed where the browser does not: what it does itself never ends a smooth scroll. */
  private keepPlace(): void {
    const viewport = this.viewport().nativeElement;
    this.end = viewport.scrollHeight - viewport.clientHeight;
    const [message] = this.messages();
    if (this.isAtEnd) {
      if (viewport.scrollTop < this.end - 1) viewport.scrollTop = this.end;
    } else if (!this.isAnchored()) {
      viewport.scrollTop += this.shift();
    }
    this.first = message && { message, top: message.top };
  }

  /** How far the messages have moved down in the list since it was painted. */
  private shift(): number {
    const { first } = this;
    return first && this.messages().includes(first.message) ? first.message.top - first.top : 0;
  }

  /** How far what is in sight is from the end, leaving aside what has come since the list was painted. */
  private distance(): number {
    return this.end - this.viewport().nativeElement.scrollTop + (this.isAnchored() ? this.shift() : 0);
  }

  /** Whether the browser itself scrolls by what has changed above: none does at the top, and some never do. */
  private isAnchored(): boolean {
    return this.viewport().nativeElement.scrollTop > 0 && CSS.supports('overflow-anchor', 'auto');
  }

  /** Draws at once what is in sight, and what is near it a few rows at a time. */
  private draw(): void {
    const bottom = this.distance();
    const top = bottom + this.viewport().nativeElement.clientHeight;
    const near = {
      from: Math.floor(this.countUpTo(bottom - margin) / groupSize) * groupSize,
      to: Math.ceil(this.countUpTo(top + margin) / groupSize) * groupSize,
    };
    const undrawn = this.known().length - near.to;
    // Whoever goes to the start in one leap only gets there if the heights on the way are known. There is room for new
    // messages, too, which would push the first ones out.
    if (undrawn < 2 * reserve) near.to += undrawn + fewRows;
    this.drawn.update(({ from, to }) => ({
      from: Math.max(near.from, Math.min(from - fewRows, this.countUpTo(bottom))),
      to: Math.min(near.to, Math.max(to + fewRows, this.countUpTo(top) + 1)),
    }));
    // Whoever comes back from further down wants them again.
    if (undrawn >= reserve) this.isOlderMissing.set(false);
    else if (!this.isOlderMissing()) void this.loadOlder();
  }

  /** So many rows end below a line that lies so far above the end of the list. */
  private countUpTo(line: number): number {
    const rows = this.known();
    let count = 0;
    for (let top = 0; count < rows.length; count++) {
      top += this.heightOf(rows[rows.length - 1 - count]);
      if (top > line) break;
    }
    return count;
  }

  private heightOf(row: ThreadRow): number {
    // The better the guess, the calmer the scrollbar.
    return this.heights.get(row) ?? usualHeight + (untracked(row).isDateChanged ? dayHeight : 0);
  }

  private scrollToBottomOfPage(): void {
    this.isAtEnd = true;
    this.keepPlace();
    if (this.drawn().from) this.drawn.set({ from: 0, to: this.firstRows });
  }
}
