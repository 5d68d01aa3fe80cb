import { booleanAttribute, computed, Directive, inject, input } from '@angular/core';
import { VlmGridService } from './vlm-grid-service';

/** What a screen says about one column of a grid. */
@Directive()
export abstract class ColumnBase {
  /** The record's property that the column sorts by. */
  readonly field = input<string>();
  readonly title = input<string>();
  readonly hidden = input(false, { transform: booleanAttribute });
  /** The screen sizes that show the column, such as "lg xl". */
  readonly media = input<string>();
  readonly grow = input(true, { transform: booleanAttribute });
  readonly shrink = input(true, { transform: booleanAttribute });
  readonly width = input<string>();
  /** In place of `width` on phones and small tablets. */
  readonly mdWidth = input<string>();
  readonly sortable = input(true, { transform: booleanAttribute });
  readonly hasViewIcon = input(false, { transform: booleanAttribute });
  readonly headerClass = input<string>();
  readonly columnClass = input<string>();

  readonly displayTitle = computed(() => this.title() || this.field());
  readonly isSortable = computed(() => this.sortable() && !!this.field());
  readonly matchesMedia = computed(() => this.vlmGridService.matchesMedia(this.media()));
  readonly isVisible = computed(() => !this.hidden() && this.matchesMedia());
  readonly columnStyle = computed(() => {
    const style: Record<string, string> = {};
    if (this.grow()) style['flex-grow'] = '1';
    if (this.shrink()) style['flex-shrink'] = '1';
    const width = (this.vlmGridService.matchesMedia('sm md') && this.mdWidth()) || this.width();
    if (width) style['width'] = width;
    return style;
  });

  private readonly vlmGridService = inject(VlmGridService);
}
