import type { ElementRef } from '@angular/core';
import { Component, DestroyRef, inject, output, signal, viewChild } from '@angular/core';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { SearchBase } from './search-base';

/** Until the click that expanded the box has done its own work with the focus. */
const FOCUS = 200;
const COLLAPSE = 1000;
/** The box has folded and its transition has ended. */
const COLLAPSED = 1500;
/** The click that applies a search reaches the box as well and must not expand it again. */
const BLOCK = 2000;

/**
 * The search box of a list. What is typed is its value; the applied search stands beside it until its cross is
 * pressed. On small screens the box folds to its icon.
 */
@Component({
  selector: 'vlm-search',
  template: `
    <div
      class="vlm-search__container"
      [class.has-search]="searchText()"
      [class.vlm-search__expanded]="isExpanded()"
      [class.vlm-search__expanded-state]="isExpandedState()"
      (mouseleave)="onHoverOut()"
    >
      <div class="vlm-search__box">
        <button #button type="button" class="vlm-search__button" title="Search" (click)="apply()">
          <i class="far fa-search vlm-search__icon"></i>
        </button>
        <input
          #box
          class="vlm-search__input"
          type="text"
          role="searchbox"
          [attr.aria-label]="placeholder() || 'Search'"
          [placeholder]="placeholder() ?? ''"
          [value]="innerValue ?? ''"
          (input)="edit(box.value)"
          (keydown.enter)="apply()"
          (blur)="onHoverOut()"
        />
      </div>
      @if (searchText(); as text) {
        <span class="vlm-search-selected">
          <span class="vlm-search-selected__text">{{ text }}</span>
          <button type="button" title="Clear search" (click)="clear(); button.focus()">
            <i class="fal fa-times"></i>
          </button>
        </span>
      }
    </div>
  `,
  styleUrl: './vlm-search.scss',
  host: { '(click)': 'onHoverIn()' },
})
export class VlmSearch extends SearchBase {
  /** Screens make room for the expanded box. */
  readonly onExpanded = output<boolean>();

  readonly isExpanded = signal(false);
  /** Outlasts the expanded box until it has folded. */
  readonly isExpandedState = signal(false);
  isBlockExpand = false;

  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');
  private readonly button = viewChild.required<ElementRef<HTMLButtonElement>>('button');
  private collapsing: ReturnType<typeof setTimeout>[] = [];
  private blocking?: ReturnType<typeof setTimeout>;
  private focusing?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => {
      this.keepExpanded();
      clearTimeout(this.blocking);
      clearTimeout(this.focusing);
    });
  }

  override apply(): void {
    // The same tap goes on to the box and expands it.
    if (this.screenUtilService.isMobileOrSmallTablet() && !this.isExpanded()) return;
    super.apply();
    this.closeExpand();
  }

  closeExpand(): void {
    this.isBlockExpand = true;
    this.collapse();
    clearTimeout(this.blocking);
    this.blocking = setTimeout(() => (this.isBlockExpand = false), BLOCK);
  }

  onHoverIn(): void {
    if (this.isBlockExpand) return;
    this.keepExpanded();
    this.isExpandedState.set(true);
    this.isExpanded.set(true);
    this.onExpanded.emit(true);
    clearTimeout(this.focusing);
    this.focusing = setTimeout(() => this.box().nativeElement.focus(), FOCUS);
  }

  onHoverOut(): void {
    if (this.isExpanded() && !this.hasFocus) this.collapse();
  }

  private get hasFocus(): boolean {
    return document.activeElement === this.box().nativeElement;
  }

  private collapse(): void {
    this.keepExpanded();
    this.collapsing = [
      setTimeout(() => {
        this.isExpanded.set(false);
        // On small screens the input vanishes now, and must not take the focus with it.
        if (this.hasFocus && this.screenUtilService.isMobileOrSmallTablet()) this.button().nativeElement.focus();
        this.onExpanded.emit(false);
      }, COLLAPSE),
      setTimeout(() => this.isExpandedState.set(false), COLLAPSED),
    ];
  }

  private keepExpanded(): void {
    this.collapsing.forEach(clearTimeout);
  }
}
