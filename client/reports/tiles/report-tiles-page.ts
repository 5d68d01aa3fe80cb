/*
 * Draws a grid of links, one for each entry that `linksOf` returns for the 'reports' area. The
 * list is fetched once, when the component is created, and the template turns each entry into a
 * router link with its icon and name. The icons are hidden from screen readers, so the name alone
 * says where a tile leads.
 */
import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { linksOf } from '../../core/navigation/page-links';

/** Leads to each report. */
@Component({
  selector: 'vlm-report-tiles',
  imports: [RouterLink],
  template: `
    <div class="vlm-page">
      <h1>Reports</h1>
      <p>Drill deep into your data. Set parameters and download results as CSV files.</p>
      <nav aria-label="Reports">
        @for (report of reports; track report.link) {
          <a [routerLink]="report.link"><i aria-hidden="true" [class]="report.icon"></i>{{ report.name }}</a>
        }
      </nav>
    </div>
  `,
  styles: `
    h1 {
      margin-top: var(--space-4);
      font-size: var(--text-xl);
    }

    p {
      margin-bottom: var(--space-5);
      color: var(--text-muted);
    }

    nav {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(140px, 1fr));
      gap: var(--space-4);
      max-width: 704px;
    }

    a {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--space-3);
      min-height: 128px;
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
      color: var(--text);
      font-weight: 700;
      text-decoration: none;
      transition: border-color var(--fast);

      &:hover {
        border-color: var(--accent);
        color: var(--accent);
      }
    }

    i {
      color: var(--accent);
      font-size: 28px;
    }
  `,
})
export class ReportTilesPage {
  /**
   * Entries are tracked by `link`, so that value should be unique in the list. A new report shows
   * up here once `linksOf` returns it; the template needs no change.
   */
  protected readonly reports = linksOf('reports');
}
