import { Directive, inject, TemplateRef } from '@angular/core';

@Directive()
abstract class GridTemplate {
  readonly templateRef = inject<TemplateRef<unknown>>(TemplateRef);
}

/** A column's cells: the record, also as `dataItem`, `column`, `rowIndex` and `columnIndex`. */
@Directive({ selector: '[vlmGridCellTemplate]' })
export class VlmGridCellTemplate extends GridTemplate {}

/** Makes a column the one that opens the rows' details. */
@Directive({ selector: '[vlmGridExpandCellTemplate]' })
export class VlmGridExpandCellTemplate extends GridTemplate {}

/** A column's header in place of its title. */
@Directive({ selector: '[vlmGridHeaderTemplate]' })
export class VlmGridHeaderTemplate extends GridTemplate {}

/** What opens under a row: the record, also as `dataItem`, and `rowIndex`. */
@Directive({ selector: '[vlmGridDetailsTemplate]' })
export class VlmGridDetailsTemplate extends GridTemplate {}

/** What stands in the place of the rows when there are none. */
@Directive({ selector: '[vlmGridEmptyTemplate]' })
export class VlmGridEmptyTemplate extends GridTemplate {}
