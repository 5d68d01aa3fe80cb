import type { Content } from './content';

export type Span = readonly [start: number, end: number];

export interface EditState {
  content: Content;
  selection: Span;
}

export type EditKind = 'type' | 'delete';

/** A pause in typing after which more of it is a step of its own, in milliseconds. */
const pause = 1000;

/**
 * The steps that can be taken back and made again. The browser's own list knows nothing of chips, and would take back
 * the wrong characters once one was put in.
 */
export class EditHistory {
  private done: EditState[] = [];
  private undone: EditState[] = [];
  private run?: { kind: EditKind; caret: number; time: number };

  /** Notes the state before an edit. Typing, or deleting, in one go is one step. */
  add(before: EditState, kind?: EditKind, caret = 0): void {
    const { run } = this;
    const [start, end] = before.selection;
    const time = performance.now();
    const goesOn = run && run.kind === kind && run.caret === start && start === end && time - run.time < pause;
    if (!goesOn) this.done.push(before);
    this.undone = [];
    this.run = kind && { kind, caret, time };
  }

  undo(now: EditState): EditState | undefined {
    return this.step(this.done, this.undone, now);
  }

  redo(now: EditState): EditState | undefined {
    return this.step(this.undone, this.done, now);
  }

  clear(): void {
    this.done = [];
    this.undone = [];
    this.run = undefined;
  }

  private step(from: EditState[], to: EditState[], now: EditState): EditState | undefined {
    const state = from.pop();
    if (state) to.push(now);
    this.run = undefined;
    return state;
  }
}
