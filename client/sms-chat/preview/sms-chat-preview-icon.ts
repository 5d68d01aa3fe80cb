/*
 * Draws a speech bubble on a circle from three required inputs and keeps no state of its own, so
 * the caller decides on colours and size.
 */
import { Component, input } from '@angular/core';

/** The round button that opens the chat window. */
@Component({
  selector: 'vlm-sms-chat-preview-icon',
  template: `
    <svg width="54" height="54" viewBox="0 0 54 54" aria-hidden="true" [style.transform]="transform()">
      <circle cx="27" cy="27" r="27" [attr.fill]="background()" />
      <path
        d="M27 15c8 0 14.500 5 14.500 11.200S35 37.400 27 37.400c-1.600 0-3.200-.2-4.700-.6-2 1.500-4.700 2.600-7.700 2.600-.6 0-.9-.7-.5-1.100 1.200-1.300 2-3 2.300-4.800a10.300 10.300 0 0 1-3.900-7.300C12.500 20 19 15 27 15z"
        [attr.fill]="color()"
      />
    </svg>
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }

    svg {
      display: block;
      filter: drop-shadow(0 3px 6px rgb(4 58 70 / 30%));
      transition: transform var(--fast);
    }
  `,
})
export class SmsChatPreviewIcon {
  readonly color = input.required<string>();
  readonly background = input.required<string>();
  /**
   * A CSS transform such as "none" or "scale(1.296, 1.296)". It enlarges the drawing but not its
   * box, which stays 54 by 54 in the layout.
   */
  readonly transform = input.required<string>();
}
