import type { OnDestroy } from '@angular/core';
import { Component, computed, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { AppConfig } from '../../../../core/config/app-config';
import { ValueAccessorBase } from '../../control/value-accessor-base';
import type { Hex } from './color-math';

/** A colour that opens into the preset ones. The chosen one is reported once the pointer or the focus has left. */
@Component({
  selector: 'vlm-line-color-picker',
  template: `
    <div class="vlm-line-color-picker" [class.vlm-line-color-picker__expanded]="isExpanded()">
      <button
        #opener
        type="button"
        class="line-picker__spot line-picker__selected-color"
        [attr.aria-label]="innerValue ? 'Color ' + innerValue : 'Color'"
        [attr.aria-expanded]="isExpanded()"
        [style.background]="innerValue"
      ></button>
      @if (isExpanded()) {
        <div class="line-picker__extender">
          @for (color of colors(); track color) {
            <button
              type="button"
              class="line-picker__spot"
              [class.selected-color]="color === selectedColor()"
              [attr.aria-label]="color"
              [attr.aria-pressed]="color === selectedColor()"
              [style.background]="color"
              (click)="selectColor(color)"
            ></button>
          }
        </div>
        <button type="button" class="line-picker__angle" aria-label="Done" (click)="onHoverOut(true)">
          <i class="fas fa-angle-left" aria-hidden="true"></i>
        </button>
      }
    </div>
  `,
  styleUrl: './line-color-picker.scss',
  host: { '(click)': 'onHoverIn()', '(mouseleave)': 'onHoverOut(false)', '(focusout)': 'leave($event)' },
})
export class VlmLineColorPicker extends ValueAccessorBase<Hex> implements OnDestroy {
  /** When set, there are no preset colours. */
  readonly colorListType = input<unknown>();

  protected readonly isExpanded = signal(false);
  /** Chosen in the line, and not reported yet. */
  protected readonly selectedColor = signal<Hex | undefined>(undefined);
  protected readonly colors = computed<readonly Hex[]>(() => {
    const written = this.written();
    return this.colorListType() ? [] : AppConfig.tagsColorsList.filter((color) => color !== written);
  });
  private readonly written = signal<Hex | undefined>(undefined);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly opener = viewChild.required<ElementRef<HTMLButtonElement>>('opener');
  private isCollapsing = false;
  private collapsing?: ReturnType<typeof setTimeout>;

  ngOnDestroy(): void {
    clearTimeout(this.collapsing);
  }

  override writeValue(value: Hex): void {
    super.writeValue(value);
    this.written.set(value);
    this.selectedColor.set(undefined);
  }

  onHoverIn(): void {
    // The click that closes the line arrives here as well.
    if (this.isCollapsing) return;
    clearTimeout(this.collapsing);
    this.isExpanded.set(true);
  }

  /** Closes the line: at once, or a moment after the pointer has left it. */
  onHoverOut(now: boolean): void {
    if (!this.isExpanded()) return;
    clearTimeout(this.collapsing);
    if (!now) {
      this.collapsing = setTimeout(() => this.collapse(), 200);
      return;
    }
    this.isCollapsing = true;
    setTimeout(() => (this.isCollapsing = false), 100);
    this.collapse();
  }

  selectColor(color: Hex): void {
    this.selectedColor.set(color);
    this.innerValue = color;
  }

  protected leave(event: FocusEvent): void {
    if (!this.element.contains(event.relatedTarget as Node | null)) this.onHoverOut(true);
  }

  private collapse(): void {
    // The colour that was pressed goes.
    if (this.element.contains(document.activeElement)) this.opener().nativeElement.focus();
    this.isExpanded.set(false);
    if (this.selectedColor()) this.valueChanged();
  }
}
