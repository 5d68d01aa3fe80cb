/*
 * Shows the state of one import as a message, a percentage and a bar. Cancelled and ready imports
 * get just their message, while a failed one keeps its progress on view, with the bar muted.
 * Without a record, the heading stands alone.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { VlmProgressbar } from '../../kit/displays/vlm-progressbar';
import type { ZipwhipFileImport } from './zipwhip-dto';

/** How far the import of one kind of file is. */
@Component({
  selector: 'vlm-zipwhip-import-status',
  imports: [DecimalPipe, VlmProgressbar],
  template: `
    <h2>{{ header() }}</h2>
    @if (import(); as record) {
      @switch (record.status) {
        @case ('cancelled') {
          <p>Migration has been cancelled.</p>
        }
        @case ('ready') {
          <p>Data has not migrated yet.</p>
        }
        @case ('failed') {
          <p role="alert">An error has occurred. Please try again.</p>
        }
      }
      @if (record.status !== 'cancelled' && record.status !== 'ready') {
        <p><i class="fas fa-database" aria-hidden="true"></i> {{ percent() | number: '1.0-0' }}%</p>
        <vlm-progressbar
          [animate]="true"
          [aria-label]="header()"
          [color]="record.status === 'failed' ? 'var(--text-muted)' : undefined"
          [value]="percent()"
        />
        <p>
          {{ record.currentMigratedRecords | number: '1.0-0' }}&nbsp;/&nbsp;{{ record.totalRecords | number: '1.0-0' }}
          {{ importedMessage() }}
        </p>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }

    h2 {
      font-size: var(--text-md);
    }
  `,
})
export class VlmZipwhipImportStatus {
  readonly header = input.required<string>();
  /**
   * As a reserved word, this name works as a property but cannot become a local variable, so the
   * template gives its value the alias record.
   */
  readonly import = input<ZipwhipFileImport>();
  readonly importedMessage = input.required<string>();

  /**
   * Runs from 0 to 100: 1 of 4 records gives 25, and 5 of 4 is held at 100. A total of zero counts
   * as 100, where dividing zero by zero would give NaN.
   */
  protected readonly percent = computed(() => {
    const { currentMigratedRecords = 0, totalRecords = 0 } = this.import() ?? {};
    return totalRecords ? Math.min(100, (100 * currentMigratedRecords) / totalRecords) : 100;
  });
}
