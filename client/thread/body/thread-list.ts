import type { ElementRef } from '@angular/core';
import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  inject,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { Datasource, Routines, UiScrollModule } from 'ngx-ui-scroll';
import { filter, firstValueFrom } from 'rxjs';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import type { ThreadRow } from '../messages/conversation';
import { ConversationService } from './conversation-service';
import { ThreadMessageComponent } from './thread-message';

/** What the list begins with: enough rows to fill a window, judged by the height of a short message. */
const firstRows = 14;
const rowHeight = 70;
/** So near to its end the list counts as scrolled to it. */
const nearEnd = 40;

/**
 * For each listed row what is to stand in its place: the row itself with those that are new before it, and after the
 * last one. A row that is gone or has moved has no entry.
 */
function replacements(listed: readonly ThreadRow[], wanted: readonly ThreadRow[]): Map<ThreadRow, ThreadRow[]> {
  const result = new Map<ThreadRow, ThreadRow[]>();
  let next = 0;
  let last: ThreadRow[] | undefined;
  for (const row of listed) {
    const position = wanted.indexOf(row, next);
    if (position < 0) continue;
    last = wanted.slice(next, position + 1);
    result.set(row, last);
    next = position + 1;
  }
  last?.push(...wanted.slice(next));
  return result;
}

/** How the list works on the page, where its own way would cost time or let the messages move. */
class ThreadListRoutines extends Routines {
  /** The browser is to hold the position, also while pictures load. */
  override onInit(): void {}

  /** New rows lie outside the page at first. They come in all at once, since the page is measured after each. */
  override makeElementVisible(element: HTMLElement): void {
    let next: Element | null = element;
    while (next instanceof HTMLElement && next.style.position) {
      super.makeElementVisible(next);
      next = next.nextElementSibling;
    }
  }
}

/** The messages of the open conversation, of which only those around the visible part exist in the page. */
@Component({
  selector: 'vlm-thread-list',
  imports: [ThreadMessageComponent, UiScrollModule, VlmButton2],
  template: `
    <div
      #viewport
      class="vlm-viewport"
      role="region"
      aria-label="Messages"
      tabindex="0"
      [class.vlm-ready]="viewportInitialized()"
    >
      <div *uiScroll="let row of datasource; routines: routines">
        <vlm-thread-message [message]="row()" />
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
  readonly onReady = output();

  private readonly conversationService = inject(ConversationService);
  private readonly viewport = viewChild.required<ElementRef<HTMLElement>>('viewport');
  private readonly conversation = this.conversationService.conversation;

  /** The rows as the list counts them: the newest has the index 0, the one before it -1. */
  private listed = untracked(this.conversation.rows);
  private isSyncing = false;
  private isAtEnd = true;
  protected readonly isLoadingOlder = signal(false);
  /** Older messages could not be loaded; they are asked for again when the user wants it. */
  protected readonly isOlderMissing = signal(false);
  /** The list has taken its shape and may be seen. */
  protected readonly viewportInitialized = signal(false);

  protected readonly routines = ThreadListRoutines;
  protected readonly datasource = new Datasource<ThreadRow>({
    get: (index: number, count: number, success: (rows: ThreadRow[]) => void) => this.getRows(index, count, success),
    settings: {
      startIndex: -Math.min(Math.max(this.listed.length - 1, 0), firstRows),
      itemSize: rowHeight,
      maxIndex: 0,
      // Few at once, so that each step fits into a frame.
      bufferSize: 3,
      padding: 1,
      inverse: true,
      viewportElement: () => this.viewport().nativeElement,
    },
  });

  constructor() {
    void this.initUiScroll();
    effect(() => {
      this.conversation.rows();
      untracked(() => void this.sync());
    });
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const { nativeElement } = this.viewport();
      let { clientHeight: height, clientWidth: width } = nativeElement;
      nativeElement.addEventListener('scroll', () => {
        const { scrollHeight, scrollTop, clientHeight } = nativeElement;
        // Nobody has scrolled away from the end when only the composer below has grown.
        if (clientHeight === height) this.isAtEnd = scrollHeight - scrollTop - clientHeight < nearEnd;
        if (this.isOlderMissing() && scrollTop > clientHeight) {
          // Whoever comes back from further down wants them again.
          this.isOlderMissing.set(false);
          void this.keepOpen();
        }
      });
      const observer = new ResizeObserver(() => {
        height = nativeElement.clientHeight;
        if (this.isAtEnd) this.scrollToBottomOfPage();
        // The texts break into other lines.
        if (width !== nativeElement.clientWidth) void this.measureRows();
        width = nativeElement.clientWidth;
      });
      observer.observe(nativeElement);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  private async initUiScroll(): Promise<void> {
    await firstValueFrom(this.datasource.adapter.isLoading$.pipe(filter((isLoading) => !isLoading)));
    this.scrollToBottomOfPage();
    this.viewportInitialized.set(true);
    this.onReady.emit();
  }

  /** Answers at once with what is there: the list can show nothing else before it has its answer. */
  private getRows(index: number, count: number, success: (rows: ThreadRow[]) => void): void {
    const start = this.listed.length - 1 + index;
    // The oldest known row waits for the one before it, which decides whether it begins a day.
    const first = this.conversation.hasOlder ? 1 : 0;
    success(this.listed.slice(Math.max(start, first), Math.max(start + count, first)));
    if (start < first && !this.isOlderMissing()) void this.loadOlder();
  }

  protected async loadOlder(): Promise<void> {
    if (this.isLoadingOlder()) return;
    this.isLoadingOlder.set(true);
    this.isOlderMissing.set(false);
    const older = await this.conversationService.togglePreviousMessageButton();
    this.isLoadingOlder.set(false);
    this.isOlderMissing.set(!older.length && this.conversation.hasOlder);
    if (this.isOlderMissing()) return;
    this.listOlder();
    await this.keepOpen();
    // The list asks again when it is scrolled.
    this.viewport().nativeElement.dispatchEvent(new Event('scroll'));
  }

  /** The list takes a short answer for the beginning of the conversation. */
  private async keepOpen(): Promise<void> {
    const { adapter } = this.datasource;
    await adapter.relax();
    await adapter.fix({ minIndex: -Infinity });
  }

  /** Rows before all others change nothing on the page: the list asks for them in its time. */
  private listOlder(): void {
    const rows = this.conversation.rows();
    const known = rows.indexOf(this.listed[0]);
    if (known > 0) this.listed = [...rows.slice(0, known), ...this.listed];
  }

  /** Brings the list up to date with the conversation, change after change. */
  private async sync(): Promise<void> {
    if (this.isSyncing) return;
    this.isSyncing = true;
    while (!this.isUpToDate()) {
      await this.datasource.adapter.relax();
      this.listOlder();
      await this.showChanges(this.conversation.rows());
    }
    this.isSyncing = false;
  }

  private isUpToDate(): boolean {
    this.listOlder();
    const rows = this.conversation.rows();
    return rows.length === this.listed.length && rows.every((row, i) => row === this.listed[i]);
  }

  private async showChanges(rows: readonly ThreadRow[]): Promise<void> {
    const { adapter } = this.datasource;
    const { listed } = this;
    const { firstIndex, lastIndex } = adapter.bufferInfo;
    const first = listed.length - 1 + firstIndex;
    this.listed = rows;
    if (lastIndex === 0 && rows[first] === listed[first]) {
      const changes = replacements(listed.slice(first), rows.slice(first));
      await adapter.update({ predicate: ({ data }) => changes.get(data) ?? false, fixRight: true });
    } else if (adapter.init) {
      await adapter.reload(0);
    }
    if (rows.length >= listed.length) this.scrollToBottomOfPage();
  }

  private async measureRows(): Promise<void> {
    const { adapter } = this.datasource;
    await adapter.relax();
    await adapter.check();
  }

  private scrollToBottomOfPage(): void {
    const { nativeElement } = this.viewport();
    nativeElement.scrollTop = nativeElement.scrollHeight;
  }
}
