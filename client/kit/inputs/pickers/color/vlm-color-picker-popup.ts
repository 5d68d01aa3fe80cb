import type { AfterViewInit, OnDestroy } from '@angular/core';
import { booleanAttribute, Component, inject, input, output, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { filter } from 'rxjs';
import { ScreenUtilService } from '../../../../core/navigation/screen-util-service';
import { DialogService } from '../../../dialogs/dialog-service';
import { ValueAccessorBase } from '../../control/value-accessor-base';
import { VlmPopper } from '../../../popups/vlm-popper';
import { VlmPopperClose } from '../../../popups/vlm-popper-close';
import { VlmPopperService } from '../../../popups/vlm-popper-service';
import type { Hex } from './color-math';
import { VlmColorPicker } from './vlm-color-picker';
import { VlmColorPickerDialogComponent } from './vlm-color-picker-dialog';
import { VlmColorPickerService } from './vlm-color-picker-service';

/** A colour that opens its picker. The form follows every try, and has the old colour back unless one is applied. */
@Component({
  selector: 'vlm-color-picker-popup',
  imports: [FormsModule, VlmColorPicker, VlmPopper, VlmPopperClose],
  template: `
    <button
      type="button"
      class="vlm-color-picker-popup__anchor"
      popperTrigger="none"
      placement="bottom-start"
      [disabled]="readonly()"
      [attr.aria-expanded]="isOpened()"
      [vlmPopper]="panel"
      [distance]="4"
      (onPopperShow)="onToggle($event)"
      (click)="clickPopper()"
    >
      <span class="vlm-color-picker-popup__swatch" [style.background]="innerValue"></span>
      <ng-content />
    </button>
    <div #panel class="vlm-color-picker-popup__panel">
      <header>
        <h3>{{ headerTitle() }}</h3>
        <button type="button" aria-label="Close" [vlmPopperClose]="colorPopupId()">
          <i class="fal fa-xmark" aria-hidden="true"></i>
        </button>
      </header>
      @if (isOpened()) {
        <vlm-color-picker
          [ngModel]="innerValue"
          (ngModelChange)="innerValue = $event; valueChanged()"
          (onApply)="apply()"
        />
      }
    </div>
  `,
  styleUrl: './vlm-color-picker-popup.scss',
})
export class VlmColorPickerPopup extends ValueAccessorBase<Hex> implements AfterViewInit, OnDestroy {
  /** By this the pop-up service and `VlmColorPickerService` know the popup. */
  readonly colorPopupId = input('');
  readonly headerTitle = input('');
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly onApply = output<Hex>();

  protected readonly isOpened = signal(false);
  /** What the colour falls back to. */
  private initialValue!: Hex;
  private readonly popper = viewChild.required(VlmPopper);
  private readonly dialogService = inject(DialogService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly vlmPopperService = inject(VlmPopperService);
  private readonly vlmColorPickerService = inject(VlmColorPickerService);

  ngAfterViewInit(): void {
    const isMine = (id: string) => id === this.colorPopupId();
    this.subscriptions['popper'] = this.vlmPopperService.showPopper$.subscribe(({ id, show }) => {
      if (!isMine(id)) return;
      if (show) void this.show();
      else this.popper().hide();
    });
    // The service repeats its last requests. An old one to close must not undo the one to open.
    const { closePicker$, openPicker$ } = this.vlmColorPickerService;
    this.subscriptions['close'] = closePicker$.pipe(filter(isMine)).subscribe(() => this.popper().hide());
    this.subscriptions['open'] = openPicker$.pipe(filter(isMine)).subscribe(() => void this.show());
  }

  ngOnDestroy(): void {
    if (this.isOpened()) this.onToggle(false);
  }

  override writeValue(value: Hex): void {
    super.writeValue(value);
    this.initialValue = value;
  }

  clickPopper(): void {
    if (this.isOpened()) this.popper().hide();
    else void this.show();
  }

  async show(): Promise<void> {
    if (this.readonly()) return;
    if (!this.screenUtilService.isMobile()) {
      this.popper().show();
      return;
    }
    const data = { header: this.headerTitle(), color: this.innerValue };
    const result = await this.dialogService.ask(VlmColorPickerDialogComponent, data);
    this.innerValue = result ?? this.initialValue;
    this.valueChanged();
    if (result) this.apply();
  }

  apply(): void {
    this.initialValue = this.innerValue;
    this.popper().hide();
    this.onApply.emit(this.innerValue);
  }

  onToggle(isShown: boolean): void {
    this.isOpened.set(isShown);
    if (isShown) return;
    this.innerValue = this.initialValue;
    this.valueChanged();
  }
}
