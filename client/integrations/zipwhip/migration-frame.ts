/*
 * Draws the shared header, tabs and card around the content that a migration page projects into
 * it, with the migration's times below. The times depend on each other: the last update stands
 * inside the block for the start, so without a start neither is shown.
 */
import { Component, input } from '@angular/core';
import { linkTo } from '../../core/navigation/page-links';
import { addressOf } from '../../core/navigation/pages';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';

/** The head of both ways to bring data over, and the times of a migration. */
@Component({
  selector: 'vlm-migration-frame',
  imports: [LocalDatePipe, VlmAreaHeader],
  template: `
    <vlm-area-header name="Integrations" [selected]="selected()" [tabs]="tabs" />
    <div class="vlm-page">
      <section class="vlm-card">
        <ng-content />
        @if (started(); as started) {
          <p class="migration__times">
            Migration started: {{ started | vlmLocalDate: 'h:mma' }}&nbsp;{{ started | vlmLocalDate: 'MMM dd, yyyy'
            }}<br />
            @if (updated(); as updated) {
              Last updated: {{ updated | vlmLocalDate: 'h:mma' }}&nbsp;{{ updated | vlmLocalDate: 'MMM dd, yyyy' }}
            }
          </p>
        }
      </section>
    </div>
  `,
  styles: `
    .migration__times {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }
  `,
})
export class MigrationFrame {
  /**
   * Has to equal the key of one of the two Zipwhip tabs below.
   */
  readonly selected = input.required<'files' | 'login'>();
  /**
   * Null and undefined both mean that no time is known, and hide the line.
   */
  readonly started = input<Date | null>();
  readonly updated = input<Date | null>();
  /**
   * The login page's address is built on that of the files page, so moving the one moves the
   * other.
   */
  protected readonly tabs = [
    linkTo('integrations'),
    { key: 'files', name: 'Zipwhip CSV Files', link: addressOf('zipwhip') },
    { key: 'login', name: 'Zipwhip Login', link: `${addressOf('zipwhip')}/login` },
  ];
}
