/*
 * Holds the actions on one message: opening the menu, forwarding and showing links. The menu is
 * costly, so it waits behind isWanted. A press on the button sets that signal, and only after the
 * next render does open focus a button and tell the panel to open. The other actions read the
 * message's id when they are called and hand it to a service, a dialog or a panel.
 */
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { MessagingService, VlmMessageTagMenu, VlmRedactMessageDialog } from '../../messaging';
import { ClickThroughDialogComponent, VlmClickThroughPanel } from '../../messaging/links';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ThreadMessage } from '../messages/thread-message';
import { ConversationService } from './conversation-service';

/** What can be done with one message. */
@Component({
  selector: 'vlm-thread-message-menu',
  imports: [
    VlmButtonMenuPanel,
    VlmClickThroughPanel,
    VlmItemCancel,
    VlmItemsSlot,
    VlmMessageTagMenu,
    VlmPopper,
    VlmRedactMessageDialog,
  ],
  templateUrl: './thread-message-menu.html',
  styles: `
    @use '../../kit/dialogs/buttons/icon-button';

    .vlm-button {
      @include icon-button.icon-button;
    }
  `,
})
export class ThreadMessageMenu {
  readonly message = input.required<ThreadMessage>();

  protected readonly conversationService = inject(ConversationService);
  protected readonly permissionsService = inject(PermissionsService);
  private readonly dialogService = inject(DialogService);
  private readonly messagingService = inject(MessagingService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Not a required query: it gives undefined as long as no panel is in the view, which is why open
   * calls it with a question mark.
   */
  private readonly panel = viewChild(VlmButtonMenuPanel);
  /** Hundreds of messages scroll by, and making a menu takes longer than all the rest of one. */
  protected readonly isWanted = signal(false);
  /**
   * Only null means that nothing was redacted. The comparison is strict, so another value, even an
   * empty one, counts as redacted.
   */
  protected readonly redaction = computed(() => {
    const { messageId, redaction } = this.message();
    return { messageId, isRedacted: redaction !== null };
  });

  protected open(): void {
    this.isWanted.set(true);
    // This has to wait for the render, since the panel may not exist yet when the signal is set.
    const show = () => {
      // The menu's own button stands where the pressed one was.
      this.element.querySelector('button')?.focus();
      this.panel()?.open();
    };
    // A click handler runs outside an injection context, where afterNextRender would throw without
    // an injector passed to it.
    afterNextRender(show, { injector: this.injector });
  }

  protected showForwardDialog(): void {
    void this.messagingService.forwardMessage({ messageId: this.message().messageId });
  }

  /**
   * On small screens the links get a dialog of their own and the given panel stays untouched;
   * elsewhere that panel loads them by the same id.
   */
  protected showLinks(panel: VlmClickThroughPanel): void {
    const { messageId } = this.message();
    if (this.screenUtilService.isMobileOrSmallTablet()) {
      void this.dialogService.ask(ClickThroughDialogComponent, messageId);
    } else {
      void panel.load(messageId);
    }
  }
}
