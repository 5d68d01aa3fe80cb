/*
 * Shows either a given record or, without one, the record shared by the page, and derives the
 * texts and the icon's size from it. Publishing from here runs the check, then the given function,
 * and reports success only after that; onPublish then lets the surrounding dialog answer.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { deployment } from '../../core/config/deployment';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { findRefusal } from '../page/publish-check';
import { SmsChatSection } from '../sms-chat-section';
import type { SmsChatSettings, SmsChatTexts } from '../sms-chat-settings';
import { iconScale } from './icon-size';
import { SmsChatPreviewIcon } from './sms-chat-preview-icon';

/** The chat window as visitors of the website will see it, closed and open. Its form takes no input. */
@Component({
  selector: 'vlm-sms-chat-preview',
  imports: [SmsChatPreviewIcon, VlmButton2],
  templateUrl: './sms-chat-preview.html',
  styleUrl: './sms-chat-preview.scss',
})
export class SmsChatPreview extends SmsChatSection {
  /** Shows this record; without one the preview follows the page. */
  readonly given = input<SmsChatSettings>(undefined, { alias: 'settings' });
  /** Offers to do this with it. */
  readonly publish = input<() => Promise<void>>();
  readonly onPublish = output();

  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly widgetLink = deployment.links.chatWidget;
  /**
   * Wrapped in a new object each time, because the record keeps its identity when its fields
   * change. A computed that returned the record itself would count as unchanged, and the view
   * would not follow the edits.
   */
  protected readonly shown = computed(() => ({ settings: this.given() ?? this.settings() }));
  protected readonly isDashboardSelectorOpened = signal(false);
  protected readonly publishing = attempt('Manager');

  /**
   * The wanted language is put in lower case, so "ES" finds the row "es"; the rows themselves must
   * already be in lower case. No language means English, and a missing row or text gives an empty
   * string.
   */
  protected getText(settings: SmsChatSettings, key: keyof SmsChatTexts): string {
    const wanted = (settings.language || 'en').toLowerCase();
    return settings.langTranslations.find(({ language }) => language === wanted)?.[key] ?? '';
  }

  /**
   * Small, or a size without a scale, gives 1 and thus "none"; medium gives "scale(1.1485,
   * 1.1485)".
   */
  protected getSize({ iconSize }: SmsChatSettings): string {
    const scale = iconScale(iconSize);
    return scale === 1 ? 'none' : `scale(${scale}, ${scale})`;
  }

  protected toggleDashboardSelector(): void {
    this.isDashboardSelectorOpened.update((isOpened) => !isOpened);
  }

  protected async publishSettings(settings: SmsChatSettings, publish: () => Promise<void>): Promise<void> {
    const refusal = findRefusal(settings);
    if (refusal) {
      this.vlmNotificationService.showError(refusal);
      return;
    }
    const headline = 'There was error when trying to publish SMS Chat settings.';
    const isPublished = await this.publishing.run(headline, publish);
    // A failed publish emits nothing, so a surrounding dialog gets no answer and the user can try
    // again.
    if (!isPublished) return;
    this.vlmNotificationService.showSuccess('SMS Chat settings has been published successfully.');
    this.onPublish.emit();
  }
}
