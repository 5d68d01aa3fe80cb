import type { OnChanges } from '@angular/core';
import { Directive, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { ScreenUtilService } from '../../navigation/screen-util-service';
import { OptionalBlock } from './optional-block';

export type ScreenSize = 'mobile' | 'smalltablet' | 'tablet' | 'desktop';

/** A block for all screens but those of the listed sizes, also after the window has been resized. */
@Directive({ selector: '[vlmHiddenSize]' })
export class VlmHiddenSize extends OptionalBlock implements OnChanges {
  readonly vlmHiddenSize = input.required<readonly ScreenSize[]>();
  private readonly screenUtilService = inject(ScreenUtilService);
  private isShown?: boolean;

  constructor() {
    super();
    fromEvent(window, 'resize')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.update());
  }

  ngOnChanges(): void {
    this.update();
  }

  private update(): void {
    const screen = this.screenUtilService;
    const sizes = {
      mobile: screen.isMobile(),
      smalltablet: screen.isSmallTablet(),
      tablet: screen.isTablet(),
      desktop: screen.isDesktop(),
    };
    const isShown = !this.vlmHiddenSize().some((size) => sizes[size]);
    // The block is not built anew while resizing within one outcome.
    if (isShown !== this.isShown) this.setShown(isShown);
    this.isShown = isShown;
  }
}
