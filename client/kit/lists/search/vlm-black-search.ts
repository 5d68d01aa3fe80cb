/*
 * Draws a text box with a search button, and a clear button as long as a search is applied. Typing
 * goes through edit() into innerValue, and Enter or the search button calls apply(), which copies
 * that value to searchText and emits it. The clear button follows searchText, so text that is
 * typed but not applied does not bring it up.
 */
import type { OnInit } from '@angular/core';
import { booleanAttribute, Component, input } from '@angular/core';
import { SearchBase } from './search-base';

const IMAGES = '/vlm-assets/images/admin/';

/** The search box of the staff portal. */
@Component({
  selector: 'vlm-black-search',
  template: `
    <div class="vlm-search__container" [class.has-search]="searchText()">
      <input
        #box
        class="vlm-search__input"
        type="text"
        role="searchbox"
        [attr.aria-label]="placeholder() || 'Search'"
        [placeholder]="placeholder() ?? ''"
        [disabled]="disabled()"
        [value]="innerValue ?? ''"
        (input)="edit(box.value)"
        (keydown.enter)="apply()"
      />
      <div class="right-button">
        @if (searchText()) {
          <button type="button" title="Clear search" (click)="clear(); box.focus()">
            <img class="right-icon escape-icon" alt="" [src]="images + 'escape-button.svg'" />
            <img class="right-icon escape-icon__hover" alt="" [src]="images + 'escape-button-hover.svg'" />
          </button>
        }
        <button type="button" title="Search" [disabled]="disabled()" (click)="apply()">
          <img class="right-icon search-icon" alt="" [src]="images + 'search-button.svg'" />
          <img class="right-icon search-icon__hover" alt="" [src]="images + 'search-button-hover.svg'" />
        </button>
      </div>
    </div>
  `,
  styleUrl: './vlm-black-search.scss',
})
export class VlmBlackSearch extends SearchBase implements OnInit {
  readonly disabled = input(false, { transform: booleanAttribute });

  protected readonly images = IMAGES;

  /** A list that has kept its search may get a new box. */
  ngOnInit(): void {
    // Inputs are set by now, so searchText already carries `applied`. Only null or undefined is
    // filled; an empty string stays.
    this.innerValue ??= this.searchText();
  }

  override clear(): void {
    // Goes first, so that innerValue is already empty when the base class emits onClear.
    this.edit('');
    super.clear();
  }
}
