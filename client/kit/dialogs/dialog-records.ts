import type { Type } from '@angular/core';
import type { DialogBase } from './dialog-base';

/** The class of a dialog that takes `D` and answers `R`. */
export interface DialogClass<D = unknown, R = unknown> extends Type<DialogBase<D, R>> {
  /** Names the dialog where others find or close it. A literal text: the production build renames classes. */
  readonly modalIdentifier?: string;
}

/** What the opener handed in, the same object, and what the dialog answered; a dismissed dialog leaves no result. */
export interface DialogRecord<D = unknown, R = unknown> {
  data: D;
  result?: R;
}

/**
 * How wide a dialog is; on a phone the largest ones fill the window. Their measures stand in `modal.scss`. One as large as
 * the window covers all others, also those that are asked for later.
 */
export type DialogSize = 's' | 'm' | 'l' | 'xl' | 'window';

export interface DialogOptions {
  size: DialogSize;
  /** Classes of the dialog element, separated by blanks. */
  customClass: string;
  /** The dialog gets a close button besides its own controls. */
  closable: boolean;
  /** Escape closes the dialog while it is the top one. */
  escapable: boolean;
  /** A click on the backdrop closes the dialog. */
  dismissable: boolean;
  /** The page behind is dimmed and the focus stays inside the dialog. */
  backdrop: boolean;
  /** The focus goes back to where it was before. */
  refocus: boolean;
  /** Milliseconds from the start of closing to its end. */
  hideDelay: number;
  backButtonIndex: number;
  /** Handed to the dialog's local service when it opens. */
  options: object;
}

export interface DialogEvent {
  id: string;
  isOpen: boolean;
  name?: 'onOpen' | 'onAnyCloseEvent';
  options?: object;
}
