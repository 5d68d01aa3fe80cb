/*
 * Holds the title, the explanation and the folded state of one frame. The state lives in the
 * component alone, so areas fold independently and each starts unfolded when it is created.
 */
import type { TemplateRef } from '@angular/core';
import { booleanAttribute, Component, input, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmCollapseToggler2 } from '../../kit/lists/collapse/vlm-collapse-toggler2';
import { SmsChatInfo } from './sms-chat-info';

/** A frame around sections that belong together; a click on its header folds them away. */
@Component({
  selector: 'vlm-sms-chat-area',
  imports: [SmsChatInfo, VlmCollapseToggler2],
  templateUrl: './sms-chat-area.html',
  styleUrl: './sms-chat-area.scss',
})
export class SmsChatArea {
  readonly headerTitle = input.required<string>();
  readonly infoTemplate = input<string | TemplateRef<unknown>>();
  /**
   * The bare attribute arrives as an empty string and counts as true; the text "false" counts as
   * false.
   */
  readonly showHelpLink = input(false, { transform: booleanAttribute });

  protected readonly helpLink = `${AppConfig.zentoriaLink}/website-chat`;
  protected readonly isCollapsed = signal(false);

  protected toggleCollapsed(): void {
    this.isCollapsed.update((isCollapsed) => !isCollapsed);
  }
}
