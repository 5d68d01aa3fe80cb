import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  Component,
  computed,
  contentChild,
  contentChildren,
  inject,
  input,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { VlmMobileSwipe } from '../../../core/platform/directives/vlm-mobile-swipe';
import type { Modifier, Strategy } from '../../popups/anchored-panel';
import { markedClicks } from '../../popups/marked-clicks';
import { VlmDropdownMenuService } from '../../popups/vlm-dropdown-menu-service';
import { VlmItemApply } from '../../popups/vlm-item-apply';
import { VlmItemCancel } from '../../popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../popups/vlm-items-slot';
import { VlmPopper } from '../../popups/vlm-popper';
import { VlmPopperIgnore } from '../../popups/vlm-popper-ignore';
import { ControlErrors } from '../control/control-errors';
import { VlmHeaderSlot } from '../expanders/vlm-header-slot';
import { PickerBase } from './picker-base';

/** Lists lie above the page and cannot make it longer, so near the window's end they turn upwards. */
const inWindow: readonly Modifier[] = [
  { name: 'preventOverflow', options: { mainAxis: true, rootBoundary: 'document' } },
];

/** A picker whose list the screen fills. The value is that of the clicked `vlmItemApply`. */
@Component({
  selector: 'vlm-dropdown-combobox',
  imports: [ControlErrors, NgTemplateOutlet, VlmMobileSwipe, VlmPopper, VlmPopperIgnore],
  templateUrl: './vlm-dropdown-combobox.html',
  styleUrl: './vlm-dropdown-combobox.scss',
})
export class VlmDropdownCombobox<T> extends PickerBase<T> {
  readonly positionSmallTablet = input<Strategy>();
  readonly positionMobile = input<Strategy>('fixed');
  override readonly options = input(inWindow);
  readonly dropDownComboboxId = input<string>();
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly onToggle = output<boolean>();

  override readonly popoverId = computed(() => this.dropDownComboboxId() || this.ownId);
  protected override readonly requests = inject(VlmDropdownMenuService, { optional: true });
  protected readonly headerSlot = contentChild(VlmHeaderSlot);
  protected readonly itemsSlot = contentChild(VlmItemsSlot);
  private readonly applyMarkers = contentChildren<VlmItemApply<T>>(VlmItemApply, { descendants: true });
  private readonly cancelMarkers = contentChildren(VlmItemCancel, { descendants: true });
  private readonly ownId = this.vlmPopperService.createRandomId('vlmDropDownComboboxPopover');
  private readonly screenUtilService = inject(ScreenUtilService);

  constructor() {
    super();
    markedClicks(this.applyMarkers)
      .pipe(takeUntilDestroyed())
      .subscribe((value) => {
        if (this.isOpened()) this.choose(value);
      });
    markedClicks(this.cancelMarkers)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        if (this.isOpened()) this.close();
      });
  }

  override open(): void {
    if (!this.readonly()) super.open();
  }

  toggle(isShown: boolean): void {
    this.shown(isShown);
    this.onToggle.emit(isShown);
  }

  protected get strategy(): Strategy {
    if (this.screenUtilService.isMobile()) return this.positionMobile();
    if (this.screenUtilService.isSmallTablet()) return this.positionSmallTablet() ?? this.positionMobile();
    return this.position();
  }
}
