import { DOCUMENT } from '@angular/common';
import type { AfterRenderRef, AfterViewInit, EmbeddedViewRef, OnDestroy, OnInit } from '@angular/core';
import { Directive, ElementRef, inject, Injector, input, output, TemplateRef, ViewContainerRef } from '@angular/core';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { Modifier, Placement, Strategy } from './anchored-panel';
import { AnchoredPanel } from './anchored-panel';
import { isClosingClick } from './closing-click';
import { controlOf } from './control-of';
import { enterByKey } from './enter-by-key';
import { OpenPoppers } from './open-poppers';
import { PopupStyles } from './popup-styles';
import { StyleLoader } from './style-loader';
import { VlmPopperService } from './vlm-popper-service';
import { VlmPopperTooltip } from './vlm-popper-tooltip';

const OPENED = 'vlm-popover-opened';
/** The wrapper's opened class comes a moment after the wrapper, so that styles can move it in. */
const OPENING = 10;

/** Hangs a pop-up from the host. */
@Directive({ selector: '[vlmPopper]', exportAs: 'vlmPopper' })
export class VlmPopper implements OnInit, AfterViewInit, OnDestroy {
  /** The content: a template, which is drawn only while the pop-up is open, or a named element beside the host. */
  readonly vlmPopper = input.required<TemplateRef<unknown> | HTMLElement>();
  /** By this the pop-up obeys the service. */
  readonly popperId = input<string>();
  /** With "none" only the service and the operations open and close it. */
  readonly popperTrigger = input<'click' | 'hover' | 'none'>('click');
  readonly placement = input<Placement>('bottom');
  readonly position = input<Strategy>('absolute');
  /** Takes the place of `position` on phones and small tablets. */
  readonly positionMobile = input<Strategy>();
  readonly popperModifiers = input<readonly Modifier[]>([]);
  readonly skidding = input(0);
  readonly distance = input(0);
  /** Milliseconds for which a closed pop-up stays in sight, for a closing transition. */
  readonly closeDelay = input(0);
  readonly customClass = input<string>();
  readonly closeOnClickOutside = input(true);
  /** A click on the pop-up's own content closes it as well. */
  readonly closeOnPopper = input(false);
  readonly mobileFullWidth = input(false);
  /** The host neither opens nor closes the pop-up. */
  readonly supressPopper = input(false);
  readonly supressMobile = input(false);

  readonly onPopperShow = output<boolean>();
  readonly onPopperPlacement = output<string>();

  isOpen = false;
  private readonly document = inject(DOCUMENT);
  readonly wrapper: HTMLElement = this.document.createElement('div');
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly openPoppers = inject(OpenPoppers);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly tooltip = inject(VlmPopperTooltip, { optional: true, self: true });
  private readonly vlmPopperService = inject(VlmPopperService);
  private readonly subscriptions = unsubscribeAll<'show' | 'position'>();
  private readonly injector = inject(Injector);
  private panel?: AnchoredPanel;
  private view?: EmbeddedViewRef<unknown>;
  private opening?: ReturnType<typeof setTimeout>;
  private closing?: ReturnType<typeof setTimeout>;
  private pageEvents?: AbortController;
  private pressed?: EventTarget | null;
  private source?: HTMLElement | null;
  private entering?: AfterRenderRef;

  ngOnInit(): void {
    const content = this.vlmPopper();
    if (!(content instanceof TemplateRef)) {
      this.panel = this.createPanel(content.parentNode);
      content.hidden = false;
      this.wrapper.firstElementChild!.append(content);
    }
    this.listenToHost();
    const { showPopper$, updatePosition$ } = this.vlmPopperService;
    this.subscriptions.show = showPopper$.subscribe(({ id, show }) => {
      if (id !== this.popperId()) return;
      if (show) this.show();
      else this.hide();
    });
    this.subscriptions.position = updatePosition$.subscribe((id) => {
      if (id === this.popperId()) this.updatePosition();
    });
  }

  ngAfterViewInit(): void {
    if (this.popperTrigger() !== 'none') this.trigger?.setAttribute('aria-expanded', 'false');
  }

  ngOnDestroy(): void {
    clearTimeout(this.opening);
    clearTimeout(this.closing);
    this.stopListeningToPage();
    if (!this.panel) return;
    this.panel.hide();
    this.view?.destroy();
    const content = this.vlmPopper();
    if (content instanceof HTMLElement && this.wrapper.contains(content)) {
      // The content may outlive the host, and a later host may hang it up again.
      content.hidden = true;
      this.wrapper.before(content);
    }
    this.wrapper.remove();
  }

  show(): void {
    clearTimeout(this.opening);
    clearTimeout(this.closing);
    this.host.classList.add(OPENED);
    const panel = (this.panel ??= this.createPanel(this.host.parentNode));
    this.draw();
    this.source = this.opener;
    panel.show(this.source);
    this.entering?.destroy();
    if (this.popperTrigger() === 'click') this.entering = enterByKey(this.source, this.wrapper, this.injector);
    this.isOpen = true;
    this.openPoppers.add(this);
    this.tooltip?.hide();
    this.announce(true);
    this.onPopperShow.emit(true);
    this.updatePosition();
    // Only from then on do clicks elsewhere close it, so that it outlives the click that opened it.
    this.opening = setTimeout(() => {
      this.wrapper.classList.add(OPENED);
      if (this.closeOnClickOutside()) this.listenToPage();
      if (panel.placement) this.onPopperPlacement.emit(panel.placement);
    }, OPENING);
  }

  hide(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    clearTimeout(this.opening);
    this.entering?.destroy();
    this.stopListeningToPage();
    this.host.classList.remove(OPENED);
    this.wrapper.classList.remove(OPENED);
    this.announce(false);
    // Keyboard users go on where they opened it.
    if (this.wrapper.contains(this.document.activeElement)) this.source?.focus({ preventScroll: true });
    const finish = () => {
      this.panel?.hide();
      this.erase();
      this.onPopperShow.emit(false);
    };
    if (this.closeDelay()) this.closing = setTimeout(finish, this.closeDelay());
    else finish();
  }

  updatePosition(): void {
    void this.panel?.update();
  }

  private createPanel(parent: Node | null): AnchoredPanel {
    this.injector.get(StyleLoader).load(PopupStyles);
    const { wrapper } = this;
    wrapper.className = `vlm-popper ${this.customClass() ?? ''}`.trim();
    wrapper.classList.toggle('vlm-mobile-full-width', this.mobileFullWidth());
    wrapper.id = this.vlmPopperService.createRandomId('vlmPopper');
    const inner = this.document.createElement('div');
    inner.className = 'vlm-popper-inner';
    wrapper.append(inner);
    parent?.appendChild(wrapper);
    return new AnchoredPanel(this.host, wrapper, () => ({
      placement: this.placement(),
      strategy: (this.screenUtilService.isMobileOrSmallTablet() && this.positionMobile()) || this.position(),
      modifiers: this.modifiers(),
    }));
  }

  private draw(): void {
    const content = this.vlmPopper();
    // It is still there when the pop-up opens again while it closes.
    if (!(content instanceof TemplateRef) || this.view) return;
    this.view = this.injector.get(ViewContainerRef).createEmbeddedView(content);
    this.view.detectChanges();
    this.wrapper.firstElementChild!.replaceChildren(...(this.view.rootNodes as Node[]));
  }

  private erase(): void {
    const { view } = this;
    this.view = undefined;
    // What has closed the pop-up may stand in it, and still have something to tell.
    setTimeout(() => view?.destroy());
  }

  private listenToHost(): void {
    const react = (action: () => void) => (event: Event) => {
      // The content may lie inside the host.
      if (event.type === 'click' && this.wrapper.contains(event.target as Node)) return;
      if (this.supressPopper()) return;
      if (this.supressMobile() && this.screenUtilService.isMobileOrSmallTablet()) return;
      action();
    };
    if (this.popperTrigger() === 'click') {
      this.host.addEventListener(
        'click',
        react(() => (this.isOpen ? this.hide() : this.show())),
      );
    } else if (this.popperTrigger() === 'hover') {
      this.host.addEventListener(
        'mouseenter',
        react(() => this.show()),
      );
      this.host.addEventListener(
        'mouseleave',
        react(() => this.hide()),
      );
    }
  }

  private listenToPage(): void {
    this.pageEvents?.abort();
    this.pageEvents = new AbortController();
    const { signal } = this.pageEvents;
    this.document.addEventListener('mousedown', ({ target }) => (this.pressed = target), { signal });
    this.document.addEventListener('click', ({ target }) => this.onPageClick(target as Element), { signal });
    this.document.addEventListener('keyup', (event) => this.onPageKeyup(event), { signal });
  }

  private onPageClick(target: Element): void {
    // A text selection may begin in the pop-up and end beside it.
    const isSelection = this.wrapper.contains(this.pressed as Node | null) && !this.wrapper.contains(target);
    this.pressed = null;
    if (!isSelection && isClosingClick(target, this.host, this.wrapper, this.closeOnPopper())) this.hide();
  }

  /** The Tab key has led to something else, which the pop-up may cover. */
  private onPageKeyup({ key, target }: KeyboardEvent): void {
    if (key === 'Tab' && !this.host.contains(target as Node) && !this.wrapper.contains(target as Node)) this.hide();
  }

  private stopListeningToPage(): void {
    this.pageEvents?.abort();
    this.openPoppers.remove(this);
  }

  private modifiers(): readonly Modifier[] {
    const shift: [number, number] = [this.skidding(), this.distance()];
    if (!shift[0] && !shift[1]) return this.popperModifiers();
    return [...this.popperModifiers(), { name: 'offset', options: { offset: shift } }];
  }

  private get trigger(): HTMLElement | null {
    return controlOf(this.host);
  }

  /** Where the keyboard is, which may be outside the host. */
  private get opener(): HTMLElement | null {
    const element = this.document.activeElement as HTMLElement | null;
    return !element || element.contains(this.wrapper) || this.wrapper.contains(element) ? this.trigger : element;
  }

  private announce(isExpanded: boolean): void {
    if (this.popperTrigger() === 'none') return;
    this.trigger?.setAttribute('aria-expanded', `${isExpanded}`);
    this.trigger?.setAttribute('aria-controls', this.wrapper.id);
  }
}
