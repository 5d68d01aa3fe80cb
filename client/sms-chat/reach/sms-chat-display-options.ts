/*
 * Edits the devices and the excluded pages in the shared record. The checkboxes write into it
 * directly, while the pages go through a list of the section's own, which can also hold rows
 * without an address. Each change to an address filters that list into the record and tells of it,
 * upon which take builds the list again from the record.
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { SmsChatSection } from '../sms-chat-section';
import type { SmsChatExcludedPage, SmsChatSettings } from '../sms-chat-settings';

/** Where on the website the widget appears. */
@Component({
  selector: 'vlm-sms-chat-display-options',
  imports: [FormsModule, VlmButton2, VlmCheckbox, VlmMdInput],
  template: `
    @if (settings(); as settings) {
      <h3>Show SMS Chat On</h3>
      <div class="vlm-sms-chat__row">
        <vlm-checkbox caption="Desktop" [(ngModel)]="settings.showOnDesktop" />
        <vlm-checkbox caption="Mobile" [(ngModel)]="settings.showOnMobile" />
      </div>
      <h3>Hide On These Pages</h3>
      @for (page of pages(); track page) {
        <div class="vlm-sms-chat__row">
          <vlm-md-input
            label="Address of the page"
            editIcon
            required
            errorText="Please enter the address of a page"
            [name]="'page' + $index"
            [permanentErrorSpace]="false"
            [trim]="false"
            [(ngModel)]="page.page"
            (ngModelChange)="updatePages()"
          />
          <button
            type="button"
            class="vlm-sms-chat__tool"
            [title]="'Remove page ' + page.page"
            (click)="removePage(page)"
          >
            <i class="far fa-trash-can" aria-hidden="true"></i>
          </button>
        </div>
      }
      <vlm-button2 class="vlm-text" leftIcon="fas fa-plus" (onClick)="addPage()">Add Page</vlm-button2>
    }
  `,
  styleUrl: '../sms-chat-section.scss',
})
export class SmsChatDisplayOptions extends SmsChatSection {
  /** The record's own rows, and after them those that are still empty. */
  protected readonly pages = signal<readonly SmsChatExcludedPage[]>([]);

  /**
   * Copies the array but not its rows. Adding a row here therefore leaves the record alone, while
   * typing in an existing row changes the record's own object. Empty rows do not outlast a
   * telling.
   */
  protected override take({ excludedPages }: SmsChatSettings): void {
    this.pages.set([...excludedPages]);
  }

  /**
   * Stays local until it has an address. Each call makes a new object, so two empty rows can still
   * be told apart by the template's tracking and by removePage.
   */
  protected addPage(): void {
    this.pages.update((pages) => [...pages, { page: '' }]);
  }

  protected removePage(removed: SmsChatExcludedPage): void {
    this.pages.update((pages) => pages.filter((page) => page !== removed));
    this.updatePages();
  }

  /**
   * The record has to be updated before the telling, because take reads the list back from it; a
   * newly typed page would otherwise vanish. From "/jobs", "" and "/a" the record gets "/jobs" and
   * "/a". Those are the same row objects as before, so the template keeps their inputs and the
   * focus.
   */
  protected updatePages(): void {
    const settings = this.settings();
    if (settings) settings.excludedPages = this.pages().filter(({ page }) => page);
    this.updateSettings();
  }
}
