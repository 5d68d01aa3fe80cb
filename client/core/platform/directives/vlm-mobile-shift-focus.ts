import { Directive, ElementRef, inject, input } from '@angular/core';
import { ScreenUtilService } from '../../navigation/screen-util-service';

/** On narrow screens, presses its element when it gains the focus, and hands the focus to what that opens. */
@Directive({ selector: '[vlmMobileShiftFocus]', host: { '(focus)': 'onFocus()' } })
export class VlmMobileShiftFocus {
  readonly vlmMobileShiftFocus = input<HTMLElement>();
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly screenUtilService = inject(ScreenUtilService);

  protected onFocus(): void {
    const target = this.vlmMobileShiftFocus();
    if (!target || !this.screenUtilService.isMobileOrSmallTablet()) return;
    this.element.click();
    setTimeout(() => target.focus(), 100);
  }
}
