/*
 * Shows the caption of the current report as a button, which opens a popup with links to the
 * reports. The links come from the navigation's own list, while the table of pages tells which of
 * them is current: the entry whose page name equals the caption gets the highlight and
 * aria-current. A caption that differs from the name in that table therefore marks none. Key
 * presses that reach the host go to the handler shared by menus.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { linksOf } from '../../core/navigation/page-links';
import { pages } from '../../core/navigation/pages';
import { moveThroughMenu } from '../../kit/popups/menu-keys';
import { VlmPopper } from '../../kit/popups/vlm-popper';

/** The heading of a report's page, which opens the other reports. */
@Component({
  selector: 'vlm-reports-navigation-menu',
  imports: [RouterLink, VlmPopper],
  template: `
    <h1>
      <button type="button" placement="bottom-start" [closeOnPopper]="true" [vlmPopper]="menu">
        {{ caption() }} <i class="fas fa-caret-down" aria-hidden="true"></i>
      </button>
    </h1>
    <ng-template #menu>
      <div class="reports-menu">
        <p>SELECT A REPORT</p>
        @for (report of reports; track report.link) {
          <a
            class="vlm-menu-item"
            [class.vlm-dropdown__dropdown-selected-item]="pages[report.key].name === caption()"
            [attr.aria-current]="pages[report.key].name === caption() ? 'page' : null"
            [routerLink]="report.link"
          >
            <i aria-hidden="true" [class]="report.icon"></i> {{ report.name }}
          </a>
        }
        <button type="button" class="vlm-menu-item"><i class="fal fa-xmark" aria-hidden="true"></i> Close</button>
      </div>
    </ng-template>
  `,
  styles: `
    :host {
      position: relative;
    }

    h1 {
      font-size: var(--text-lg);
    }

    h1 > button {
      margin-inline: calc(-1 * var(--space-2));
      min-height: var(--control);
      padding: 0 var(--space-2);
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      font-weight: 700;
      white-space: nowrap;

      &:hover {
        background: var(--surface-hover);
      }
    }

    .reports-menu {
      min-width: 220px;
      padding-block: var(--space-2);
    }

    p {
      padding: var(--space-2) var(--space-4);
      color: var(--text-muted);
      font-size: var(--text-xs);
      font-weight: 700;
    }

    .vlm-dropdown__dropdown-selected-item {
      background: var(--surface-selected);
      color: var(--accent);
      font-weight: 700;
    }
  `,
  host: { '(keydown)': 'moveThroughMenu($event)' },
})
export class VlmReportsNavigationMenu {
  /** The report's own, which marks it among the others. */
  readonly caption = input.required<string>();

  /**
   * The comparison uses the name from this table and not the link's own, because the header takes
   * the caption from here too.
   */
  protected readonly pages = pages;
  /**
   * Asked for once for each instance, when it is created.
   */
  protected readonly reports = linksOf('reports');
  /**
   * Host bindings reach only members of the class, so the imported function needs a field.
   */
  protected readonly moveThroughMenu = moveThroughMenu;
}
