import { DOCUMENT } from '@angular/common';
import type { EmbeddedViewRef, OnDestroy, OnInit } from '@angular/core';
import {
  Directive,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  TemplateRef,
  untracked,
  ViewContainerRef,
} from '@angular/core';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import type { Modifier, PanelOffsetFunction, Placement, Strategy } from './anchored-panel';
import { AnchoredPanel } from './anchored-panel';
import { controlOf } from './control-of';
import { PopupStyles } from './popup-styles';
import { StyleLoader } from './style-loader';
import { VlmPopperService } from './vlm-popper-service';

const VISIBLE = 'vlm-tooltip-visible';
const OPENED = '.vlm-popover-opened';
/** The first time a tooltip waits this much longer. */
const CREATION = 100;
/** The way onto a tooltip may lead past the corner of its host. */
const PASSAGE = 150;

/** Shows a tooltip while the pointer rests on the host or the keyboard is at it. */
@Directive({
  selector: '[vlmPopperTooltip]',
  exportAs: 'vlmPopperTooltip',
  host: { '[class.vlm-popper-mobile-trigger-parent]': '!tooltipMobileDisable()' },
})
export class VlmPopperTooltip implements OnInit, OnDestroy {
  readonly vlmPopperTooltip = input<HTMLElement | TemplateRef<unknown> | string | null>();
  readonly placement = input<Placement>('top');
  /** On phones and small tablets. */
  readonly mobilePlacement = input<Placement>();
  readonly position = input<Strategy>('fixed');
  readonly tooltipCustomClass = input<string>();
  /** What a template sees. */
  readonly tooltipContext = input<object>();
  /** Otherwise the tooltip belongs to the host, and the pointer may move onto it. */
  readonly attachToParent = input(true);
  /** Only `show` and `hide` work it. */
  readonly suppressMouseTriggers = input(false);
  readonly tooltipDisable = input<boolean>();
  readonly tooltipMobileDisable = input<boolean>();
  readonly skidding = input(0);
  readonly distance = input(0);
  /** Works out the offset; not to be given together with `skidding` or `distance`. */
  readonly offsetFunc = input<PanelOffsetFunction>();
  readonly delay = input(300);
  /** Without effect. */
  readonly closeOnClickOutside = input<boolean>();

  readonly onShow = output<boolean>();

  private readonly document = inject(DOCUMENT);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly vlmPopperService = inject(VlmPopperService);
  private readonly injector = inject(Injector);
  private readonly inner: HTMLElement = this.document.createElement('div');
  private wrapper?: HTMLElement;
  private panel?: AnchoredPanel;
  private view?: EmbeddedViewRef<unknown>;
  private described?: HTMLElement;
  private waiting?: ReturnType<typeof setTimeout>;

  ngOnInit(): void {
    const content = this.vlmPopperTooltip();
    if (content instanceof HTMLElement) content.hidden = true;
    if (this.suppressMouseTriggers()) return;
    this.host.addEventListener('mouseenter', () => this.isEnabled() && this.show());
    this.host.addEventListener('focusin', (event) => {
      if (this.isEnabled() && (event.target as Element).matches(':focus-visible')) this.show();
    });
  }

  ngOnDestroy(): void {
    clearTimeout(this.waiting);
    this.panel?.hide();
    this.view?.destroy();
    this.wrapper?.remove();
  }

  show(): void {
    clearTimeout(this.waiting);
    if (!this.vlmPopperTooltip() || this.panel?.isShown) return;
    if (this.offsetFunc() && (this.skidding() || this.distance())) {
      throw new Error('offsetFunc should not be used together with skidding or distance');
    }
    const creation = this.panel ? 0 : CREATION;
    this.panel ??= this.createPanel();
    this.waiting = setTimeout(() => this.display(), creation + this.delay());
  }

  hide(): void {
    clearTimeout(this.waiting);
    if (!this.panel?.isShown) return;
    this.wrapper?.classList.remove(VISIBLE);
    this.described?.removeAttribute('aria-describedby');
    this.panel.hide();
    this.onShow.emit(false);
  }

  private leave(): void {
    clearTimeout(this.waiting);
    if (this.attachToParent()) this.hide();
    else this.waiting = setTimeout(() => this.hide(), PASSAGE);
  }

  private isEnabled(): boolean {
    if (this.tooltipDisable()) return false;
    return !this.tooltipMobileDisable() || !this.screenUtilService.isMobileOrSmallTablet();
  }

  /** All that only a tooltip in sight needs: a long list has hundreds that nobody ever sees. */
  private createPanel(): AnchoredPanel {
    this.injector.get(StyleLoader).load(PopupStyles);
    const hideDisabled = () => this.tooltipDisable() && this.hide();
    untracked(() => effect(() => void hideDisabled(), { injector: this.injector }));
    if (!this.suppressMouseTriggers()) this.listenToLeave();
    const wrapper = this.document.createElement('div');
    wrapper.className = `vlm-tooltip ${this.tooltipCustomClass() ?? ''}`.trim();
    wrapper.setAttribute('role', 'tooltip');
    wrapper.id = this.vlmPopperService.createRandomId('vlmTooltip');
    const arrow = this.document.createElement('div');
    arrow.className = 'vlm-tooltip-arrow';
    this.inner.className = 'vlm-tooltip-inner';
    wrapper.append(arrow, this.inner);
    if (this.attachToParent()) {
      this.host.parentNode?.appendChild(wrapper);
      // The pointer can't move onto it anyway, and so it is in nobody's way.
      wrapper.style.pointerEvents = 'none';
    } else {
      this.host.append(wrapper);
    }
    this.wrapper = wrapper;
    return new AnchoredPanel(
      this.host,
      wrapper,
      () => ({ placement: this.currentPlacement(), strategy: this.position(), modifiers: this.modifiers() }),
      arrow,
    );
  }

  private listenToLeave(): void {
    this.host.addEventListener('mouseleave', () => this.isEnabled() && this.leave());
    this.host.addEventListener('focusout', ({ relatedTarget }) => {
      // The keyboard may go on to a link in the tooltip.
      if (!this.host.contains(relatedTarget as Node | null)) this.hide();
    });
  }

  private display(): void {
    if (!this.host.isConnected) return;
    // It would cover what the host has opened.
    if (this.host.matches(OPENED) || this.host.querySelector(OPENED)) return;
    this.fill();
    this.panel?.show();
    this.wrapper?.classList.add(VISIBLE);
    this.describeHost();
    this.onShow.emit(true);
  }

  /** Has the text read out, except where the control's name begins with it or something else describes it. */
  private describeHost(): void {
    const control = controlOf(this.host);
    const isKnown = control?.getAttribute('aria-label')?.startsWith(this.inner.textContent);
    if (!control || !this.wrapper || isKnown || control.hasAttribute('aria-describedby')) return;
    control.setAttribute('aria-describedby', this.wrapper.id);
    this.described = control;
  }

  private fill(): void {
    const content = this.vlmPopperTooltip();
    if (content instanceof TemplateRef) {
      this.view?.destroy();
      this.view = this.injector.get(ViewContainerRef).createEmbeddedView(content, this.tooltipContext());
      this.view.detectChanges();
      this.inner.replaceChildren(...(this.view.rootNodes as Node[]));
    } else if (content instanceof HTMLElement) {
      content.hidden = false;
      this.inner.replaceChildren(content);
    } else {
      this.inner.textContent = content ?? '';
    }
  }

  private currentPlacement(): Placement {
    return (this.screenUtilService.isMobileOrSmallTablet() && this.mobilePlacement()) || this.placement();
  }

  private modifiers(): readonly Modifier[] {
    return [{ name: 'offset', options: { offset: this.offsetFunc() ?? [this.skidding(), this.distance()] } }];
  }
}
