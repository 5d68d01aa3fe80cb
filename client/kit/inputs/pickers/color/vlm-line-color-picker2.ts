import type { OnDestroy } from '@angular/core';
import {
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { fromEvent } from 'rxjs';
import { AppConfig } from '../../../../core/config/app-config';
import { ScreenUtilService } from '../../../../core/navigation/screen-util-service';
import { DialogService } from '../../../dialogs/dialog-service';
import { ValueAccessorBase } from '../../control/value-accessor-base';
import type { Hex } from './color-math';
import { VlmColorPicker2 } from './vlm-color-picker2';

/** A colour that opens in place into preset colours and a picker, on phones in a dialog. */
@Component({
  selector: 'vlm-line-color-picker2',
  imports: [FormsModule, VlmColorPicker2],
  templateUrl: './vlm-line-color-picker2.html',
  styleUrl: './line-color-picker.scss',
  host: { role: 'group', '[class.vlm-expanded-mode]': 'expandedMode()', '(click)': 'expand()' },
})
export class VlmLineColorPicker2 extends ValueAccessorBase<Hex> implements OnDestroy {
  /** When set, there are no preset colours. */
  readonly colorListType = input<unknown>();
  /** Always open, as in the dialog. */
  readonly expandedMode = input(false, { transform: booleanAttribute });
  readonly onClose = output<Hex | undefined>();

  protected readonly isExpanded = linkedSignal(() => this.expandedMode());
  protected readonly isCollapsing = signal(false);
  protected readonly colorsLine1 = computed(() => this.presets().slice(0, 4));
  protected readonly colorsLine2 = computed(() => this.presets().slice(4, 12));
  private readonly presets = computed<readonly Hex[]>(() => (this.colorListType() ? [] : AppConfig.tagsColorsList));

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly opener = viewChild.required<ElementRef<HTMLButtonElement>>('opener');
  private readonly dialogService = inject(DialogService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private scrolling?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    this.subscriptions['page'] = fromEvent(document, 'click').subscribe((event) => {
      if (this.expandedMode() || event.composedPath().includes(this.element)) return;
      this.collapse(this.innerValue);
    });
  }

  ngOnDestroy(): void {
    clearTimeout(this.scrolling);
  }

  expand(): void {
    // The click that closes the picker arrives here as well.
    if (this.isExpanded() || this.isCollapsing()) return;
    if (this.screenUtilService.isMobile()) {
      void this.openDialog();
      return;
    }
    this.isExpanded.set(true);
    this.scrolling = setTimeout(() => this.element.scrollIntoView({ behavior: 'smooth', block: 'nearest' }), 500);
  }

  /** Closes the picker. The colours of the wheel are reported only now. */
  collapse(color?: Hex): void {
    if (!this.isExpanded()) return;
    clearTimeout(this.scrolling);
    if (!this.expandedMode()) {
      // The colour that was pressed goes.
      if (this.element.contains(document.activeElement)) this.opener().nativeElement.focus();
      this.isCollapsing.set(true);
      this.isExpanded.set(false);
      setTimeout(() => this.isCollapsing.set(false), 50);
    }
    if (color) {
      this.innerValue = color;
      this.valueChanged();
    }
    this.onClose.emit(color);
  }

  private async openDialog(): Promise<void> {
    // The dialog holds a picker of this kind, so neither file can begin with the other.
    const load = async () => (await import('./vlm-line-color-picker2-dialog')).VlmLineColorPickerDialogComponent;
    const result = await this.dialogService.ask(load, this.innerValue);
    if (!result) return;
    this.innerValue = result;
    this.valueChanged();
  }
}
