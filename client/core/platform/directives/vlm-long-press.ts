import type { OnDestroy } from '@angular/core';
import { Directive, output } from '@angular/core';

/** Tells when its element has been held for a while, once a press. */
@Directive({
  selector: '[vlmLongPress]',
  host: {
    '(mousedown)': 'press($event.button)',
    '(touchstart)': 'press()',
    '(window:mouseup)': 'release($event.button)',
    '(touchend)': 'release()',
    '(touchcancel)': 'release()',
  },
})
export class VlmLongPress implements OnDestroy {
  readonly threshold = 500;
  readonly longPress = output<void>();
  private timer?: ReturnType<typeof setTimeout>;

  ngOnDestroy(): void {
    this.release();
  }

  protected press(button = 0): void {
    if (button !== 0) return;
    this.timer ??= setTimeout(() => this.longPress.emit(), this.threshold);
  }

  protected release(button = 0): void {
    if (button !== 0) return;
    clearTimeout(this.timer);
    this.timer = undefined;
  }
}
