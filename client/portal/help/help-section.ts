import { Component, inject, output, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { deployment } from '../../core/config/deployment';
import type { OutsideWindow } from '../../core/platform/outside-scripts';
import { loadBookingWidget } from '../../core/platform/outside-scripts';
import { VlmHiddenOnPlatform } from '../../core/platform/directives/vlm-hidden-on-platform';
import { StyleLoader } from '../../kit/popups/style-loader';
import { VlmPopperService } from '../../kit/popups/vlm-popper-service';
import { VlmTextUsDialog } from '../support/vlm-text-us-dialog';
import { BookingStyles } from './booking-styles';

type Entry = 'first' | 'second' | 'third';

/** The ways to get help, in a pop-up of the header and in the menu of small screens. */
@Component({
  selector: 'vlm-help-section',
  imports: [VlmHiddenOnPlatform, VlmTextUsDialog],
  templateUrl: './help-section.html',
  styleUrl: './help-section.scss',
})
export class HelpSectionComponent {
  readonly onClose = output<void>();

  readonly popperId = 'helpSection';
  protected readonly hovered = signal<Entry | undefined>(undefined);
  private readonly styleLoader = inject(StyleLoader);
  private readonly vlmPopperService = inject(VlmPopperService);

  constructor() {
    loadBookingWidget(deployment.scripts.booking);
  }

  close(): void {
    this.vlmPopperService.showPopper(this.popperId, false);
    this.onClose.emit();
  }

  /** The message itself is opened by the entry's directive. */
  textUs(): void {
    this.close();
  }

  schedule(): void {
    this.close();
    const { Calendly } = globalThis as OutsideWindow;
    if (!Calendly) {
      window.open(AppConfig.scheduleTraningLink, '_blank', 'noopener');
      return;
    }
    this.styleLoader.load(BookingStyles);
    Calendly.showPopupWidget(AppConfig.scheduleTraningLink);
    // Before that the button would hang over an empty page.
    setTimeout(() => document.querySelector('.calendly-popup-close')?.classList.add('vlm-calendly-popup-close'), 1000);
  }

  zentoria(): void {
    this.close();
    window.open(AppConfig.zentoriaLink, '_blank', 'noopener');
  }

  hover(entry: Entry): void {
    this.hovered.set(entry);
  }

  clearHover(): void {
    this.hovered.set(undefined);
  }
}
