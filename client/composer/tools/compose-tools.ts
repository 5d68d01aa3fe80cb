/*
 * Runs the toolbar of a composer: it works out which tools are offered, where their panels open
 * and which of them may be open together. Choices made in the panels go into the injected
 * attachments, signatures and schedule, and `onChange` then tells the host to look there again;
 * emojis and template texts leave through outputs of their own. Panels report to `togglePanel`,
 * which closes the others and lets the bus know whether a surrounding dialog may close. The
 * current dashboard arrives over the same bus.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, ElementRef, inject, input, linkedSignal, output, signal, viewChild } from '@angular/core';
import type { AutoSignature } from '../../business/lookups/lookup-records';
import type { PresetResponse } from '../../business/lookups/templates';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmLate } from '../../kit/late/vlm-late';
import type { Modifier, Placement } from '../../kit/popups/anchored-panel';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmButtonPopupPanel } from '../../kit/popups/vlm-button-popup-panel';
import { VlmEmojiPopup } from '../../kit/popups/vlm-emoji-popup';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmPopperService } from '../../kit/popups/vlm-popper-service';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeConfig } from '../compose-config';
import { VlmLinksFieldSelector } from '../fields/selectors/vlm-links-field-selector';
import { VlmMergeFieldsSelector } from '../fields/selectors/vlm-merge-fields-selector';
import { VlmReviewsFieldSelector } from '../fields/selectors/vlm-reviews-field-selector';
import { VlmCreatePaymentDisabled } from '../payments/vlm-create-payment-disabled';
import { VlmPaymentDialog } from '../payments/vlm-payment-dialog';
import type { MessageSchedule } from '../schedule/message-schedule';
import { MessageSignatureComponent } from '../signatures/message-signature';
import { TemplatesSlot } from '../templates/templates-slot';
import { ComposeAttachments } from '../attachments/compose-attachments';
import { ComposeOptionAction, offeredActions } from './compose-option-action';
import { ComposeSchedule } from '../schedule/compose-schedule';
import { ComposeSignatures } from '../signatures/compose-signatures';
import { ComposeUploader } from '../attachments/compose-uploader';
import { OptionsPanelComponent } from './options-panel';
import { PanelFrame } from './panel-frame';
import { ScheduleSlot } from '../schedule/schedule-slot';

/** Between a dialog and the panel beside it, in pixels. */
const gap = 4;
/** In a narrower window, in pixels, that panel would cover tools. */
const leastBeside = 940;

/** The tools of a composer, as buttons and as a list, with their panels. */
@Component({
  selector: 'vlm-compose-tools',
  imports: [
    ComposeUploader,
    MessageSignatureComponent,
    NgTemplateOutlet,
    OptionsPanelComponent,
    PanelFrame,
    ScheduleSlot,
    TemplatesSlot,
    VlmLoadFailed,
    VlmButtonMenuPanel,
    VlmButtonPopupPanel,
    VlmCreatePaymentDisabled,
    VlmEmojiPopup,
    VlmItemsSlot,
    VlmLate,
    VlmLinksFieldSelector,
    VlmMergeFieldsSelector,
    VlmPaymentDialog,
    VlmPopperTooltip,
    VlmReviewsFieldSelector,
  ],
  templateUrl: './compose-tools.html',
  styleUrl: './compose-tools.scss',
  host: {
    role: 'toolbar',
    'aria-label': 'Tools',
    '(window:resize)': 'windowWidth.set(screenUtilService.getWidth())',
    '[class.vlm-with-list]': 'config().useExpandableOptionsPanel',
    '[class.vlm-folded]': 'isFolded() && !config().hideMobileButtonsToggler',
  },
  hostDirectives: [VlmOneStop],
})
export class ComposeTools {
  readonly config = input<ComposeConfig>({});
  readonly inDialog = input(false);
  readonly isAllowVideo = input(false);
  readonly phoneNumber = input<string>();
  readonly isRequestLocation = input(false);

  readonly addEmoji = output<{ native: string }>();
  /** The text of a template, whose attachments are there already. */
  readonly addTemplate = output<string>();
  readonly toggleLocationRequest = output();
  /** The attachments, the signature or the schedule are no longer what they were. */
  readonly onChange = output();
  /** The user goes to another page. */
  readonly onLeave = output();

  /**
   * Set by `togglePanel` and cleared by `closePanels`, so it follows the panel without asking it.
   */
  readonly isAttachemtsPanelOpened = signal(false);
  protected readonly isPaymentDialogOpened = signal(false);
  /** On phones, where the host offers no list, the buttons beyond the first ones. */
  protected readonly isFolded = signal(true);
  /** From then on it stays, with what is on its way. */
  protected readonly isUploaderWanted = linkedSignal<boolean, boolean>({
    // Attachments can arrive without the panel, with a template for instance, and need the
    // uploader as well.
    source: () => this.isAttachemtsPanelOpened() || this.attachments.medias().length > 0,
    // Once true it stays true: opening the panel gives true, and closing it makes the source
    // false, but the value before is still true. On the first run there is no value before, hence
    // the `?.`.
    computation: (isNeeded, before) => isNeeded || !!before?.value,
  });
  protected readonly loadUploader = () => import('../attachments/compose-uploader');
  protected readonly loadSchedule = () => import('../schedule/schedule-slot');

  protected readonly attachments = inject(ComposeAttachments);
  protected readonly signatures = inject(ComposeSignatures);
  protected readonly schedule = inject(ComposeSchedule);
  private readonly permissionsService = inject(PermissionsService);
  protected readonly screenUtilService = inject(ScreenUtilService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly vlmPopperService = inject(VlmPopperService);
  private readonly bus = inject(ComposeMessageService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly subscriptions = unsubscribeAll();

  protected readonly actions = ComposeOptionAction;
  /**
   * Kept as a signal and refreshed by the host's resize listener, so that the placement is worked
   * out anew when the window changes.
   */
  protected readonly windowWidth = signal(this.screenUtilService.getWidth());
  /** Panels cover none of the other tools: they lie above the composer or beside its dialog. */
  private readonly isBeside = computed(() => this.inDialog() && this.windowWidth() >= leastBeside);
  /**
   * In a dialog, a window 940 pixels wide gives 'right-end' and one of 939 gives 'top-start'.
   * Outside a dialog it is 'top-start' at any width.
   */
  protected readonly placement = computed(() => (this.isBeside() ? 'right-end' : 'top-start'));
  /**
   * Popper's modifiers. Beside a dialog the panel must not flip to the other side, but `altAxis`
   * lets it shift sideways back into the window. The offset is a pair: nothing along the button's
   * edge, and the distance away from it.
   */
  protected readonly options = computed((): readonly Modifier[] => [
    // Where the window is too narrow for both, the panel covers the dialog's edge.
    { name: 'flip', enabled: !this.isBeside() },
    { name: 'preventOverflow', options: { altAxis: this.isBeside() } },
    { name: 'offset', options: { offset: (placement, button) => [0, this.distanceFrom(button, placement)] } },
  ]);
  /**
   * Undefined until the bus names a dashboard; `location` is looked up from it.
   */
  private readonly locationId = signal<LocationId | undefined>(undefined);
  /** The composer's own. A dialog has none once it is lost: its customer is not asked for money from another number. */
  protected readonly location = computed(() => this.permissionsService.getLocationById(this.locationId()));
  /**
   * The same shape that the option list takes as inputs. Missing permissions count as payments not
   * being enabled.
   */
  protected readonly features = computed(() => ({
    isAttachmentsAllowed: !this.config().attachments?.hidden,
    reviewsEnabled: this.permissionsService.reviewsEnabled,
    isFeatureAuthviaEnabled: !!this.permissionsService.permissions?.featureAuthvia,
  }));
  /**
   * Comes from the function that the option list uses too, so buttons and list follow the same
   * rules.
   */
  protected readonly offered = computed(() => offeredActions(this.config(), this.features()));
  /**
   * Without a schedule the plain clock is shown, as for one that does not recur.
   */
  protected readonly scheduleIcon = computed(() =>
    this.schedule.schedule()?.isRecurring ? 'fal fa-repeat' : 'far fa-clock',
  );

  /**
   * These queries give undefined while the template does not render their element, which is why
   * each use below allows for that.
   */
  private readonly optionsMenu = viewChild<VlmButtonMenuPanel>('optionsMenu');
  private readonly emojiPopup = viewChild(VlmEmojiPopup);
  private readonly paymentButton = viewChild<ElementRef<HTMLElement>>('paymentButton');
  private readonly messageTemplatesPanel = viewChild<VlmButtonPopupPanel>('messageTemplatesPanel');
  private readonly messageSignaturePanel = viewChild<VlmButtonPopupPanel>('messageSignaturePanel');
  /**
   * The schedule has two panels, and the option list opens this one. Both are among `ownPanels`,
   * so either gives way to another panel.
   */
  private readonly messageSchedulePanelMobile = viewChild<VlmButtonPopupPanel>('messageSchedulePanelMobile');
  private readonly messageSchedulePanelDesktop = viewChild<VlmButtonPopupPanel>('messageSchedulePanelDesktop');
  private readonly messageAttachmentsPanel = viewChild<VlmButtonPopupPanel>('messageAttachmentsPanel');
  private readonly messageMergeFieldsPanel = viewChild<VlmButtonPopupPanel>('messageMergeFieldsPanel');
  private readonly messageReviewsFieldsPanel = viewChild<VlmButtonPopupPanel>('messageReviewsFieldsPanel');
  private readonly messageLinksFieldsPanel = viewChild<VlmButtonPopupPanel>('messageLinksFieldsPanel');
  private readonly messagePaymentPanel = viewChild<VlmButtonPopupPanel>('messagePaymentPanel');

  /** The panels that `closePanels` closes. */
  private readonly ownPanels = computed(() => [
    this.messageTemplatesPanel(),
    this.messageSignaturePanel(),
    this.messageSchedulePanelMobile(),
    this.messageSchedulePanelDesktop(),
    this.messageAttachmentsPanel(),
    this.messageMergeFieldsPanel(),
  ]);
  /** Of these at most one is open. */
  private readonly panels = computed(() => [
    ...this.ownPanels(),
    this.messageReviewsFieldsPanel(),
    this.messageLinksFieldsPanel(),
  ]);

  constructor() {
    // Kept under a name among the subscriptions that `unsubscribeAll` looks after.
    this.subscriptions['dashboard'] = this.bus.subscribeDashboardChanged(({ id }) => this.locationId.set(id));
  }

  /** Has the uploader ready before it is needed: files can be pasted and dropped without the panel. */
  prepareUploader(): void {
    // Sets the linked signal directly; its computation then carries the true over later changes of
    // the source.
    this.isUploaderWanted.set(true);
  }

  /**
   * Carries out a choice from the option list. The list and whatever panel is open are closed
   * first, then the chosen panel is opened; the other way round, `togglePanel(true)` would close
   * the new panel again. An action whose panel is not rendered does nothing.
   */
  optionsPanelAction({ action }: { action: ComposeOptionAction }): void {
    this.optionsMenu()?.close(false);
    // Without a panel to spare, this closes every one in `panels`.
    this.togglePanel(true);
    switch (action) {
      case ComposeOptionAction.OpenTemplate:
        return this.messageTemplatesPanel()?.openDelay();
      case ComposeOptionAction.OpenAttachments:
        return this.messageAttachmentsPanel()?.openDelay();
      case ComposeOptionAction.OpenSignature:
        return this.messageSignaturePanel()?.openDelay();
      case ComposeOptionAction.OpenMergeFields:
        return this.messageMergeFieldsPanel()?.openDelay();
      case ComposeOptionAction.OpenLink:
        return this.messageLinksFieldsPanel()?.openDelay();
      case ComposeOptionAction.RequestReview:
        return this.messageReviewsFieldsPanel()?.openDelay();
      case ComposeOptionAction.OpenSchedule:
        return this.messageSchedulePanelMobile()?.openDelay();
      // Has no panel: the host is asked to switch the request on or off.
      case ComposeOptionAction.RequestLocation:
        return this.toggleLocationRequest.emit();
      // Where the location has `authViaEnabled`, the toolbar's own payment button is clicked, so
      // the list and the button take the same path. Otherwise, and when there is no location, the
      // payment panel opens instead.
      case ComposeOptionAction.RequestPayment:
        // By then the focus is where it is to be after the dialog, too.
        if (this.location()?.authViaEnabled) setTimeout(() => this.paymentButton()?.nativeElement.click());
        else this.messagePaymentPanel()?.openDelay();
    }
  }

  /** A panel has opened or closed; the others make room for one that has opened. */
  togglePanel(isOpen: boolean, panel?: VlmButtonPopupPanel): void {
    // The first check matters: without it, a call that names no panel would match an attachments
    // panel that is not rendered, as both are undefined, and would mark it as opened.
    if (panel && panel === this.messageAttachmentsPanel()) this.isAttachemtsPanelOpened.set(isOpen);
    // A panel that closes leaves the others alone; one that opens is itself left out of the
    // closing.
    if (isOpen) for (const other of this.panels()) if (other !== panel) other?.close(false);
    this.preventDialogFromCloseChange();
  }

  /**
   * Leaves the review and link panels as they are, as well as the option list. If one of those is
   * open, the last line still keeps the dialog from closing.
   */
  closePanels(): void {
    for (const panel of this.ownPanels()) panel?.close(false);
    this.emojiPopup()?.close();
    // Set here too, so the flag is right even if the panel was not rendered or did not report its
    // closing.
    this.isAttachemtsPanelOpened.set(false);
    // A host may explain there why no location can be asked for.
    this.vlmPopperService.showPopper('vlmLocationRequestDisablePopper', false);
    this.preventDialogFromCloseChange();
  }

  /**
   * Closes the list alone; a panel that is open stays.
   */
  closeOptions(): void {
    this.optionsMenu()?.close(false);
  }

  /** A dialog around the composer does not close on a click beside it, which only closes what is open here. */
  preventDialogFromCloseChange(): void {
    // The emoji popup and the option list are not in `panels`, but they count here as well.
    const panels = [...this.panels(), this.emojiPopup(), this.optionsMenu()];
    // Reads the state of this moment, so it has to be called after panels have opened or closed.
    // One open panel is enough, and one that is not rendered counts as closed.
    this.bus.preventDialogFromClose(panels.some((panel) => panel?.isOpened()));
  }

  applyScheduled(schedule: MessageSchedule): void {
    // Stored before `onChange`, so a host that reads the schedule in answer to it finds the new
    // one.
    this.schedule.set(schedule);
    this.onChange.emit();
  }

  /**
   * Takes the schedule out of the composer's own state and tells the bus as well, before the host
   * hears of the change.
   */
  cancelScheduled(): void {
    this.schedule.set(undefined);
    this.bus.clearSchedule();
    this.onChange.emit();
  }

  /**
   * The host is told once the signatures are there. If loading fails, nothing is emitted and the
   * error goes to the caller.
   */
  protected async loadSignatures(): Promise<void> {
    await this.signatures.load();
    this.onChange.emit();
  }

  protected onSelectAutosignature(signature: AutoSignature, panel: VlmButtonPopupPanel): void {
    // Written before `onChange`, which carries no data: the host has to find the new signature in
    // the shared state.
    this.signatures.selected.set(signature);
    panel.close();
    this.onChange.emit();
  }

  /**
   * Takes over a template: attachments first, then the text. If the attachments are refused, the
   * reason is shown, the panel stays open for another choice and no text is added, so a message
   * does not end up with half a template.
   */
  protected onPresetResponseChanged(template: PresetResponse, panel: VlmButtonPopupPanel): void {
    const { attachments, response } = template;
    // Where attachments are not allowed this is false without trying to add them, and the text is
    // still taken over.
    const refusal =
      this.features().isAttachmentsAllowed && this.attachments.addCopies(attachments, this.isAllowVideo());
    if (refusal) {
      this.vlmNotificationService.showError(refusal);
      return;
    }
    panel.close();
    this.addTemplate.emit(response);
  }

  protected closeReviewAndDialog(panel: VlmButtonPopupPanel): void {
    // Closed before the host is told, as the host may remove the composer on leaving.
    panel.close(false);
    this.onLeave.emit();
  }

  /** The content of a panel lives while it is in sight. */
  protected isShown(panel: VlmButtonPopupPanel): boolean {
    // The transition counts too; otherwise the content would be missing while the panel is still
    // opening.
    return panel.isOpened() || panel.isOpenTransition();
  }

  /**
   * How far a panel must keep from its button to clear what it may not cover: the dialog when
   * beside it, otherwise the balloon area around the tools.
   */
  private distanceFrom(button: { x: number; width: number }, placement: Placement): number {
    const tools = this.element.getBoundingClientRect();
    const covered = this.element.closest(this.isBeside() ? '[role=dialog]' : '.thread-compose__ballon-area');
    // When no such ancestor is found the toolbar's own box is used, which gives 0 above and below.
    const { top, right, bottom } = covered?.getBoundingClientRect() ?? tools;
    // With the dialog's right edge at 800 and a button 30 wide at 700, this is 4 + 800 - 700 - 30
    // = 74. Counted from the button's right edge at 730, the panel starts at 804, 4 pixels past
    // the dialog.
    if (this.isBeside()) return gap + right - button.x - button.width;
    // With the toolbar's top at 600 and the area's top at 480 the panel moves up by 120. If it has
    // flipped below, the space under the toolbar counts instead.
    return placement.startsWith('top') ? tools.top - top : bottom - tools.bottom;
  }
}
