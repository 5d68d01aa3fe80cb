/*
 * Draws a button with an icon and hands its text to the tooltip directive. The icon is hidden from
 * screen readers, so the label made from name() is all they get: "Prompt" becomes "About Prompt".
 */
import type { TemplateRef } from '@angular/core';
import { Component, input } from '@angular/core';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';

/** An icon that explains what it stands beside. */
@Component({
  selector: 'vlm-sms-chat-info',
  imports: [VlmPopperTooltip],
  template: `
    <button
      type="button"
      [attr.aria-label]="'About ' + name()"
      placement="right"
      mobilePlacement="top"
      tooltipCustomClass="vlm-black-tooltip vlm-tooltip300"
      [attachToParent]="false"
      [vlmPopperTooltip]="text()"
    >
      <i class="fas fa-circle-info" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    button {
      padding: var(--space-1);
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: var(--text-muted);
      font-weight: 400;
    }
  `,
})
export class SmsChatInfo {
  /** Of what it explains. */
  readonly name = input.required<string>();
  /**
   * A plain string or a template, passed on to the directive as it is.
   */
  readonly text = input.required<string | TemplateRef<unknown>>();
}
