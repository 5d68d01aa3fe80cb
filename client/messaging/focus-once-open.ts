import { DestroyRef, inject } from '@angular/core';
import { ScreenUtilService } from '../core/navigation/screen-util-service';

/** For a dialog's constructor. On a small screen the keyboard would hold up the dialog on its way in. */
export function focusOnceOpen(focus: () => void): void {
  const timer = setTimeout(focus, inject(ScreenUtilService).isMobileOrSmallTablet() ? 500 : 100);
  inject(DestroyRef).onDestroy(() => clearTimeout(timer));
}
