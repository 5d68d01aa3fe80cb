import type { AfterViewInit, InputSignal } from '@angular/core';
import {
  computed,
  contentChild,
  contentChildren,
  DestroyRef,
  Directive,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { Modifier, Placement, Strategy } from './anchored-panel';
import { markedClicks } from './marked-clicks';
import { VlmDropdownMenuService } from './vlm-dropdown-menu-service';
import { VlmItemApply } from './vlm-item-apply';
import { VlmItemCancel } from './vlm-item-cancel';
import { VlmItemsSlot } from './vlm-items-slot';
import { VlmPopperService } from './vlm-popper-service';
import { VlmPopperTooltip } from './vlm-popper-tooltip';

/** Hardware back presses go to the panel while it is open. */
const BACK_BUTTON_INDEX = 11;

/**
 * A panel of the caller's content that hangs from a trigger. Entries marked `vlmItemApply` report their value and
 * close it, those marked `vlmItemCancel` only close it. On small screens it is a sheet that slides away.
 */
@Directive({ host: { '[attr.aria-label]': 'null' } })
export abstract class PopupContainer implements AfterViewInit {
  abstract readonly buttonPopupPlacement: InputSignal<Placement>;
  abstract readonly options: InputSignal<readonly Modifier[]>;
  readonly position = input<Strategy>('absolute');
  readonly positionMobile = input<Strategy>('fixed');
  /** The trigger's name for screen readers; without one its tooltip's text names it. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  readonly skidding = input(0);
  readonly distance = input(0);

  readonly onToggle = output<boolean>();
  readonly onApply = output<unknown>();

  readonly isOpened = signal(false);
  /** Closing on a small screen, still in sight. */
  readonly isOpenTransition = signal(false);

  /** By this the pop-up service knows the panel. */
  abstract readonly popoverId: () => string;
  /** How long the sheet takes to slide away. */
  protected abstract readonly closingTime: number;
  protected readonly backButtonIndex = BACK_BUTTON_INDEX;
  protected readonly slot = contentChild(VlmItemsSlot);
  protected readonly screenUtilService = inject(ScreenUtilService);
  protected readonly vlmPopperService = inject(VlmPopperService);
  private readonly platformService = inject(PlatformService);
  private readonly vlmDropdownMenuService = inject(VlmDropdownMenuService, { optional: true });
  private readonly tooltip = inject(VlmPopperTooltip, { optional: true, self: true });
  protected readonly label = computed(() => {
    const text = this.tooltip?.vlmPopperTooltip();
    return this.ariaLabel() ?? (typeof text === 'string' ? text : undefined);
  });
  private readonly applyMarkers = contentChildren(VlmItemApply, { descendants: true });
  private readonly cancelMarkers = contentChildren(VlmItemCancel, { descendants: true });
  private readonly subscriptions = unsubscribeAll<'menu'>();
  private backButtonIndexOld?: number;
  private closing?: ReturnType<typeof setTimeout>;

  constructor() {
    const whileOpen = <T>() => filter<T>(() => this.isOpened());
    markedClicks(this.applyMarkers)
      .pipe(whileOpen(), takeUntilDestroyed())
      .subscribe((value) => {
        this.onApply.emit(value);
        this.close();
      });
    markedClicks(this.cancelMarkers)
      .pipe(whileOpen(), takeUntilDestroyed())
      .subscribe(() => this.close());
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.closing);
      if (this.backButtonIndexOld !== undefined) this.left();
    });
  }

  ngAfterViewInit(): void {
    // The panel is there now and hears of a request that was made before.
    this.subscriptions.menu = this.vlmDropdownMenuService?.follow(this.popoverId(), this);
  }

  open(): void {
    this.vlmPopperService.showPopper(this.popoverId(), true);
  }

  close(animate = true): void {
    if (animate && this.isOpenTransition()) return;
    const wasOpened = this.isOpened();
    this.isOpened.set(false);
    clearTimeout(this.closing);
    const hide = () => this.vlmPopperService.showPopper(this.popoverId(), false);
    if (!animate || !wasOpened || !this.screenUtilService.isMobileOrSmallTablet()) {
      hide();
      return;
    }
    this.isOpenTransition.set(true);
    this.closing = setTimeout(hide, this.closingTime);
  }

  /** Called by the pop-up whenever it has appeared or gone, whatever the reason. */
  toggle(isShown: boolean): void {
    clearTimeout(this.closing);
    this.isOpenTransition.set(false);
    this.isOpened.set(isShown);
    // First, since a screen that shows one panel at a time now closes the others.
    this.onToggle.emit(isShown);
    if (isShown) this.entered();
    else this.left();
  }

  protected entered(): void {
    this.backButtonIndexOld ??= this.platformService.getBackButtonIndex();
    this.platformService.setBackButtonIndex(BACK_BUTTON_INDEX);
    this.tooltip?.hide();
  }

  protected left(): void {
    if (this.backButtonIndexOld !== undefined) this.platformService.setBackButtonIndex(this.backButtonIndexOld);
    this.backButtonIndexOld = undefined;
  }
}
