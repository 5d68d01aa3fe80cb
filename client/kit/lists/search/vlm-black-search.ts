import type { OnInit } from '@angular/core';
import { booleanAttribute, Component, input, linkedSignal, output } from '@angular/core';
import { ValueAccessorBase } from '../../inputs/control/value-accessor-base';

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
export class VlmBlackSearch extends ValueAccessorBase<string> implements OnInit {
  readonly placeholder = input<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** What its list searches for, where that may change without the box, as after a search that failed. */
  readonly applied = input<string>();
  readonly onApply = output<string>();
  readonly onClear = output<void>();

  /** The applied search. */
  readonly searchText = linkedSignal(() => this.applied() ?? '');
  protected readonly images = IMAGES;

  /** A list that has kept its search may get a new box. */
  ngOnInit(): void {
    this.innerValue ??= this.searchText();
  }

  apply(): void {
    const text = this.innerValue ?? '';
    this.searchText.set(text);
    this.valueChanged(text);
    this.onApply.emit(text);
  }

  clear(): void {
    this.edit('');
    this.searchText.set('');
    this.onClear.emit();
  }

  protected edit(text: string): void {
    this.innerValue = text;
    this.valueChanged();
  }
}
