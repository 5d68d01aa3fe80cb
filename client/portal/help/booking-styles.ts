import { Component, ViewEncapsulation } from '@angular/core';

/** Hides the close button of the booking widget until its page is there, and keeps it clear of a phone's edges. */
@Component({
  selector: 'vlm-booking-styles',
  template: '',
  styles: `
    .calendly-popup-close:not(.vlm-calendly-popup-close) {
      display: none;
    }

    @media (width <= 768px) {
      .calendly-overlay .vlm-calendly-popup-close {
        top: 65px;
        right: 30px;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class BookingStyles {}
