import type { OnDestroy, OnInit } from '@angular/core';
import { Directive, ElementRef, inject, input, numberAttribute, output } from '@angular/core';
import type { Subscription } from 'rxjs';
import { PlatformService } from '../platform-service';

/** Lets a phone's back button press this element. */
@Directive({ selector: '[vlmBackButton]' })
export class VlmBackButton implements OnInit, OnDestroy {
  /** Tells which of the registered elements a press belongs to. */
  readonly vlmBackButton = input(0, { transform: (index: unknown) => numberAttribute(index, 0) });
  readonly vlmBackButtonClick = output<void>();
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly platformService = inject(PlatformService);
  private subscription?: Subscription;

  ngOnInit(): void {
    this.subscription = this.platformService.subscribeBackButton(() => {
      this.vlmBackButtonClick.emit();
      if (this.element instanceof HTMLElement) this.element.click();
    }, this.vlmBackButton());
  }

  ngOnDestroy(): void {
    this.platformService.unsubscribeBackButton(this.vlmBackButton());
    this.subscription?.unsubscribe();
  }
}
