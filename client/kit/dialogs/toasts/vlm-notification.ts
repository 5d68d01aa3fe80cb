import type { OnInit } from '@angular/core';
import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  ViewEncapsulation,
} from '@angular/core';

export type ToastKind = 'success' | 'error' | 'info';

const icons: Record<ToastKind, string> = {
  success: 'fa-circle-check',
  error: 'fa-triangle-exclamation',
  info: 'fa-info',
};

const FADE_OUT = 400;

/** One toast. It goes by itself, at a click at once, and not while the pointer rests on it. */
@Component({
  selector: 'vlm-notification',
  template: `
    <i class="status-icon fas {{ icon() }} {{ type() }}"></i>
    <div class="vlm-notification__content">
      @if (title(); as text) {
        <div class="vlm-notification__header">{{ text }}</div>
      }
      <div class="vlm-notification__message">{{ message() }}</div>
    </div>
    <i class="icon-close fal fa-xmark"></i>
  `,
  styleUrl: './vlm-notification.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    '[class.vlm-notification--new]': 'isNew()',
    '[class.vlm-notification--removed]': 'isRemoved()',
    '(animationend)': 'isNew.set(false)',
    // The field that the user is writing in keeps the focus.
    '(mousedown)': '$event.preventDefault()',
    '(click)': 'remove()',
  },
})
export class VlmNotification implements OnInit {
  readonly type = input<ToastKind>('info');
  readonly title = input<string>();
  readonly message = input('');
  readonly removed = output();

  protected readonly icon = computed(() => icons[this.type()]);
  /** Else the toast would slide in again whenever it is raised above something. */
  protected readonly isNew = signal(true);
  readonly isRemoved = signal(false);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  ngOnInit(): void {
    this.wait();
  }

  /** Starts the time on display anew; long texts stay longer. */
  wait(): void {
    if (this.isRemoved()) return;
    clearTimeout(this.timer);
    const length = this.message().length + (this.title()?.length ?? 0);
    this.timer = setTimeout(() => this.end(), Math.max(5000, length * 70));
  }

  remove(): void {
    if (this.isRemoved()) return;
    this.isRemoved.set(true);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.removed.emit(), FADE_OUT);
  }

  /** Asked only now: toasts move under the pointer, and then nobody tells that it has left them. */
  private end(): void {
    if (this.element.matches(':hover')) this.wait();
    else this.remove();
  }
}
