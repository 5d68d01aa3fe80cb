import { inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Subscription } from 'rxjs';
import { fromEvent, Subject } from 'rxjs';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import type { GridRowClick } from './grid-records';

/** What a grid shares with its columns and cells. Every grid has its own. */
@Service({ autoProvided: false })
export class VlmGridService {
  /** By the row's place on the page. */
  readonly expandedRows = signal<ReadonlyMap<number, boolean>>(new Map());

  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly screenSize = signal(this.readScreenSize());
  private readonly rowClicks = new Subject<GridRowClick>();

  constructor() {
    fromEvent(window, 'resize')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.screenSize.set(this.readScreenSize()));
  }

  /** Whether the window is of one of the sizes "sm", "md", "lg" and "xl" in the text; without a text it always is. */
  matchesMedia(media?: string): boolean {
    return !media || media.includes(this.screenSize());
  }

  toggleRow(rowIndex: number): void {
    this.expandedRows.update((rows) => new Map(rows).set(rowIndex, !rows.get(rowIndex)));
  }

  isRowExpanded(rowIndex: number): boolean {
    return !!this.expandedRows().get(rowIndex);
  }

  onRowClick(click: GridRowClick): void {
    this.rowClicks.next(click);
  }

  subscribeOnRowClick(handler: (click: GridRowClick) => void): Subscription {
    return this.rowClicks.subscribe(handler);
  }

  private readScreenSize(): 'sm' | 'md' | 'lg' | 'xl' {
    const screen = this.screenUtilService;
    if (screen.isMobile()) return 'sm';
    if (screen.isSmallTablet()) return 'md';
    return screen.isTablet() ? 'lg' : 'xl';
  }
}
