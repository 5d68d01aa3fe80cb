import { Directive, inject, output } from '@angular/core';
import { ScreenUtilService } from '../../navigation/screen-util-service';

/** Tells of downward swipes on narrow screens, where they close panels. */
@Directive({ selector: '[vlmMobileSwipe]', host: { '(swipedown)': 'onSwipeDown()' } })
export class VlmMobileSwipe {
  readonly mobileSwipeDown = output<void>();
  private readonly screenUtilService = inject(ScreenUtilService);

  protected onSwipeDown(): void {
    if (this.screenUtilService.isMobileOrSmallTablet()) this.mobileSwipeDown.emit();
  }
}
