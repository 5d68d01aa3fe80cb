import { inject, signal } from '@angular/core';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';

export interface OpenedRows<T> {
  has(row: T): boolean;
  /** Opens or closes a row; where there is no room for what it holds, a dialog shows it. */
  toggle(row: T): void;
}

/** The rows of a report that its reader has opened. */
export function openedRows<T extends object>(showDialog: (row: T) => unknown): OpenedRows<T> {
  const screenUtilService = inject(ScreenUtilService);
  // The rows of the next load are other ones.
  const opened = signal<ReadonlySet<T>>(new Set());
  return {
    has: (row) => opened().has(row),
    toggle: (row) => {
      if (screenUtilService.isMobileOrSmallTablet()) {
        showDialog(row);
        return;
      }
      const others = new Set(opened());
      if (!others.delete(row)) others.add(row);
      opened.set(others);
    },
  };
}
