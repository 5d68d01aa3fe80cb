import type { FocusTrap } from '@angular/cdk/a11y';
import { FocusTrapFactory, InteractivityChecker } from '@angular/cdk/a11y';
import type { Type } from '@angular/core';
import {
  afterEveryRender,
  ChangeDetectorRef,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  InjectionToken,
  Injector,
  signal,
  TemplateRef,
  viewChild,
  ViewContainerRef,
  ViewEncapsulation,
} from '@angular/core';
import { Subject } from 'rxjs';
import type { DialogBase } from './dialog-base';
import { DialogLocalService } from './dialog-local-service';
import type { DialogOptions, DialogRecord } from './dialog-records';
import { TypedText } from '../inputs/control/typed-text';

export interface ModalSetup {
  id: string;
  record: DialogRecord;
  options: DialogOptions;
  /** On which it was opened. */
  page: string;
}

export const MODAL_SETUP = new InjectionToken<ModalSetup>('MODAL_SETUP');

/** A dialog's component, as far as its frame knows it. */
type Dialog = Partial<Pick<DialogBase, 'mayClose' | 'outlivesPage'>>;

/** What a dialog is made of: a component, or a template whose implicit variable is the dialog's data. */
export type ModalContent = Type<unknown> | TemplateRef<{ $implicit: unknown }>;

const defaultAction = '.vlm-default-action';

/** What takes the focus when a dialog opens, in this order; else its default action does, or the dialog itself. */
const fields = [
  '[cdkFocusInitial], [cdkFocusInitial] :is(button, input, [role="checkbox"])',
  'input, select, textarea, [contenteditable="true"], [contenteditable="plaintext-only"]',
];

/** One open dialog: the backdrop over the page and the dialog element on it. */
@Component({
  selector: 'vlm-modal',
  template: `
    <div
      #element
      role="dialog"
      tabindex="-1"
      class="vlm-dialog"
      [attr.aria-modal]="options.backdrop || null"
      [attr.data-size]="options.size"
      [class]="options.customClass"
    >
      <ng-container #content />
      @if (options.closable) {
        <button type="button" class="vlm-icon-button vlm-modal__close" title="Close" (click)="leave(true)">
          <i class="fal fa-xmark"></i>
        </button>
      }
    </div>
  `,
  styleUrl: './modal.scss',
  encapsulation: ViewEncapsulation.None,
  providers: [{ provide: DialogLocalService, useFactory: () => new DialogLocalService(inject(Modal)) }],
  host: {
    // The top layer keeps the latest of all floating things on top, whatever surrounds them in the page.
    popover: 'manual',
    // Open from its first moment on, since the styles move it in.
    class: 'vlm-modal--open',
    '[class.vlm-modal--open]': 'isOpen()',
    '[class.vlm-modal--free]': '!options.backdrop',
    '(beforeinput)': 'typed.note($event.target)',
    '(focusin)': 'focused = $event.target',
    '(mousedown)': 'pressed = $event.target',
    '(click)': 'onClick($event)',
  },
})
export class Modal {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly traps = inject(FocusTrapFactory);
  private readonly checker = inject(InteractivityChecker);
  private readonly elementRef = viewChild.required<ElementRef<HTMLElement>>('element');
  private readonly content = viewChild.required('content', { read: ViewContainerRef });
  private readonly setup = inject(MODAL_SETUP);
  readonly id = this.setup.id;
  readonly record = this.setup.record;
  readonly options = this.setup.options;

  /** False from the start of closing on. */
  readonly isOpen = signal(true);
  /** Its user goes without an answer, by whichever exit. */
  readonly left$ = new Subject<void>();
  readonly closeStarted$ = new Subject<void>();
  readonly closeFinished$ = new Subject<void>();
  /** Clicks that began and ended on the backdrop: a text selection that ends there is none. */
  readonly backdropClick$ = new Subject<void>();

  readonly typed = new TypedText();
  /** Its user is being asked whether to go. */
  isAsking = false;
  private dialog?: Dialog;
  protected focused: EventTarget | null = null;
  /** Has the focus for want of a field, which may still be loaded. */
  private standIn?: HTMLElement;
  protected pressed: EventTarget | null = null;
  private trap?: FocusTrap;
  private focusedBefore: HTMLElement[] = [];
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    afterEveryRender({ read: () => this.refocusAfterStep() });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.timer);
      this.trap?.destroy();
    });
  }

  get element(): HTMLElement {
    return this.elementRef().nativeElement;
  }

  /** The page with which it closes, if any. */
  get page(): string {
    return this.dialog?.outlivesPage ? '' : this.setup.page;
  }

  /** Its entries are being saved. */
  get isLocked(): boolean {
    return this.element.querySelector('vlm-dialog3-body[inert]') !== null;
  }

  open(content: ModalContent): void {
    this.focusedBefore = waysBackTo(document.activeElement);
    if (content instanceof TemplateRef) {
      this.content().createEmbeddedView(content, { $implicit: this.record.data }, { injector: this.injector });
    } else {
      this.dialog = this.content().createComponent(content).instance as Dialog;
    }
    this.changeDetector.detectChanges();
    if (!this.isOpen()) return;
    this.host.showPopover?.();
    this.refer('aria-labelledby', [...this.element.querySelectorAll('h1, h2, h3')].slice(0, 1));
    if (!this.options.backdrop) return;
    this.trap = this.traps.create(this.element);
    this.focusFirst();
    // Where there is only something to answer, screen readers read out the question, too.
    if (this.standIn?.closest(defaultAction))
      this.refer('aria-describedby', [...this.element.querySelectorAll('h3, p')]);
  }

  close(): void {
    if (!this.isOpen()) return;
    this.isOpen.set(false);
    this.trap?.destroy();
    this.trap = undefined;
    if (this.options.refocus) this.giveFocusBack();
    this.timer = setTimeout(() => this.finish(), this.options.hideDelay);
    this.closeStarted$.next();
  }

  /** Its user wants to go, on purpose or perhaps by a slip. Tells whether they have gone. */
  leave(isMeant = false): boolean | Promise<boolean> {
    if (!this.isOpen() || this.isAsking) return false;
    const mayClose = this.dialog?.mayClose?.(isMeant) ?? true;
    if (typeof mayClose === 'boolean') return this.letGo(mayClose);
    this.isAsking = true;
    return mayClose.finally(() => (this.isAsking = false)).then((answer) => this.letGo(answer));
  }

  private letGo(mayClose: boolean): boolean {
    if (!mayClose || !this.isOpen()) return mayClose;
    this.left$.next();
    this.close();
    return true;
  }

  /** Ends the closing without waiting for the rest of its delay. */
  finish(): void {
    clearTimeout(this.timer);
    this.closeFinished$.next();
    this.closeFinished$.complete();
  }

  /** Takes the focus back from the page behind, which may grab it when it has loaded something. */
  keepFocus(target: Element): void {
    if (!this.options.backdrop || this.host.contains(target) || target.closest('.cdk-overlay-container')) return;
    const last = this.focused as HTMLElement | null;
    last?.focus({ preventScroll: true });
    if (!this.host.contains(document.activeElement)) this.element.focus({ preventScroll: true });
  }

  /** A step may take the focused control away, or hide it, and a field may come later than the dialog. */
  private refocusAfterStep(): void {
    const { focused } = this;
    const { activeElement } = document;
    // A hidden control keeps the focus until the browser paints.
    if (!this.trap || !(focused instanceof Element) || ![document.body, focused].includes(activeElement as Element))
      return;
    if (focused !== this.standIn) this.standIn = undefined;
    const isLate = this.standIn && this.findFirst(...fields);
    if (isLate || !focused.isConnected || focused.closest('[hidden]')) this.focusFirst();
  }

  protected onClick(event: MouseEvent): void {
    if (!this.isOpen() || event.target !== this.host || this.pressed !== this.host) return;
    this.backdropClick$.next();
    if (this.options.dismissable) void this.leave();
  }

  private refer(attribute: string, elements: Element[]): void {
    const ids = elements.map((element, index) => (element.id ||= `${this.id}-${attribute}-${index}`));
    if (ids.length) this.element.setAttribute(attribute, ids.join(' '));
  }

  private focusFirst(): void {
    const field = this.findFirst(...fields);
    this.standIn = field ? undefined : (this.findFirst(`${defaultAction} button`) ?? this.element);
    (field ?? this.standIn)?.focus({ preventScroll: true });
  }

  private findFirst(...selectors: string[]): HTMLElement | undefined {
    for (const selector of selectors) {
      for (const element of this.element.querySelectorAll<HTMLElement>(selector)) {
        if (this.checker.isFocusable(element) && this.checker.isTabbable(element)) return element;
      }
    }
    return undefined;
  }

  private giveFocusBack(): void {
    const { activeElement } = document;
    // Someone has taken the focus elsewhere on purpose.
    if (activeElement !== document.body && !this.host.contains(activeElement)) return;
    const target = this.focusedBefore.find((element) => element.checkVisibility?.() ?? element.isConnected);
    target?.focus({ preventScroll: true });
  }
}

/** The element itself and, as it may stand in a menu that closes meanwhile, the buttons of the menus around it. */
function waysBackTo(element: Element | null): HTMLElement[] {
  const result = [element];
  for (let at = element; at; at = at.parentElement) {
    if (at.id) result.push(document.querySelector(`[aria-controls~="${CSS.escape(at.id)}"]`));
  }
  return result.filter((found) => found instanceof HTMLElement);
}
