/*
 * Draws the title and tabs of the payments area and the buttons beside them. The filter button is
 * there on the payments tab alone; its popup holds the filter selector and closes on cancel and
 * apply alike, while the filter itself travels through PaymentsService. The request button opens
 * the payment dialog where the current location has payments enabled, and a notice where it has
 * not.
 */
import { Component, computed, inject, input, viewChild } from '@angular/core';
import { VlmCreatePaymentDisabled } from '../../composer/payments/vlm-create-payment-disabled';
import { VlmPaymentDialog } from '../../composer/payments/vlm-payment-dialog';
import { linksOf } from '../../core/navigation/page-links';
import type { PageKey } from '../../core/navigation/pages';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { VlmPaymentsHistoryFilterSelector } from '../filter/payments-history-filter-selector';
import { isFiltered } from '../payment-records';
import { PaymentsService } from '../payments-service';

/** The head of the payments pages. */
@Component({
  selector: 'vlm-payments-header',
  imports: [
    VlmAreaHeader,
    VlmButton2,
    VlmCreatePaymentDisabled,
    VlmPaymentDialog,
    VlmPaymentsHistoryFilterSelector,
    VlmPopper,
  ],
  template: `
    <vlm-area-header name="Payments" [tabs]="tabs" [selected]="selected()">
      @if (selected() === 'payments') {
        <vlm-button2
          class="vlm-outline vlm-icon-on-phone"
          leftIcon="fas fa-filter"
          placement="bottom-end"
          [mobileFullWidth]="true"
          [class.vlm-selected]="isFiltered()"
          [vlmPopper]="filter"
          [distance]="4"
          [closeOnClickOutside]="false"
          >{{ isFiltered() ? 'Filtered' : 'Filter' }}</vlm-button2
        >
        <!-- An element, not a template: what is chosen there and not applied stays chosen. -->
        <div #filter hidden>
          <vlm-payments-history-filter-selector (onCancel)="popper()?.hide()" (onApply)="popper()?.hide()" />
        </div>
      }
      @if (isEnabled()) {
        <vlm-button2
          class="vlm-solid vlm-icon-on-phone"
          leftIcon="fas fa-dollar-sign"
          [vlmPaymentDialog]="{ isEnabled: true }"
          >Request Payment</vlm-button2
        >
      } @else {
        <vlm-button2
          class="vlm-solid vlm-icon-on-phone"
          leftIcon="fas fa-dollar-sign"
          placement="bottom-end"
          [vlmPopper]="notice"
          >Request Payment</vlm-button2
        >
        <ng-template #notice><vlm-create-payment-disabled /></ng-template>
      }
    </vlm-area-header>
  `,
})
export class VlmPaymentsHeader {
  /**
   * Marks the open tab and also decides whether the filter button and its popup exist.
   */
  readonly selected = input.required<PageKey<'payments'>>();

  private readonly paymentsService = inject(PaymentsService);
  private readonly permissionsService = inject(PermissionsService);
  /**
   * Finds the first popper in the template, which on the payments tab is the filter's, since it
   * stands before the notice's. Another one placed ahead of it would be closed by cancel and apply
   * in its stead.
   */
  protected readonly popper = viewChild(VlmPopper);
  protected readonly tabs = linksOf('payments');
  /**
   * An unknown location counts as not enabled, so the button leads to the notice until one is
   * known.
   */
  protected readonly isEnabled = computed(() => !!this.permissionsService.currentLocation?.authViaEnabled);
  /**
   * Inside the arrow function the name means the imported function, not this field. It tests the
   * applied filter, so choices still waiting in the selector do not change the button's caption.
   */
  protected readonly isFiltered = computed(() => isFiltered(this.paymentsService.historyFilter()));
}
