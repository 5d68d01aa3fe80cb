/*
 * Puts a common title, the tabs of the group message pages and two buttons above whichever page
 * hosts it. The page passes its own key, from which the selected tab follows; the buttons open
 * their composing dialogs through directives, so no handler is needed here.
 */
import { Component, computed, input } from '@angular/core';
import {
  VlmComposeGroupMessageDialog,
  VlmComposeMergeMessageDialog,
} from '../../composer/group-messages/group-message-dialog-directives';
import { linksOf } from '../../core/navigation/page-links';
import type { PageKey } from '../../core/navigation/pages';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';

/** The head of every page about group messages, with the ways to new ones. */
@Component({
  selector: 'vlm-enhanced-messages-header',
  imports: [VlmAreaHeader, VlmButton2, VlmComposeGroupMessageDialog, VlmComposeMergeMessageDialog],
  template: `
    <vlm-area-header name="Group Messages" [tabs]="tabs" [selected]="tab()">
      <vlm-button2 class="vlm-outline vlm-icon-on-phone" leftIcon="fas fa-table" vlmComposeMergeMessageDialog
        >New Custom Message</vlm-button2
      >
      <vlm-button2 class="vlm-icon-on-phone" leftIcon="fas fa-plus" vlmComposeGroupMessageDialog
        >New Group Message</vlm-button2
      >
    </vlm-area-header>
  `,
})
export class EnhancedMessagesHeaderComponent {
  /**
   * Keys of pages without a tab of their own have to be translated in `tab`, as is done for
   * `group-message`; all others are passed on unchanged.
   */
  readonly selected = input.required<PageKey<'groupMessages'>>();

  protected readonly tabs = linksOf('groupMessages');
  /** One message's details belong to the list. */
  protected readonly tab = computed(() => (this.selected() === 'group-message' ? 'group-messages' : this.selected()));
}
