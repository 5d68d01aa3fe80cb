/*
 * Turns the templates found inside the column into signals that the grid and its cells read. The
 * templates are only collected here; others render them.
 */
import { Component, computed, contentChild } from '@angular/core';
import { ColumnBase } from './column-base';
import { VlmGridCellTemplate, VlmGridExpandCellTemplate, VlmGridHeaderTemplate } from './grid-templates';

/** Declares a column of the grid around it and shows nothing itself. */
@Component({ selector: 'vlm-grid-column', template: '' })
export class VlmGridColumn extends ColumnBase {
  /**
   * Null makes VlmGridCell fall back to the field's value.
   */
  readonly cellTemplateRef = computed(() => this.cellTemplate()?.templateRef ?? null);
  readonly headerTemplateRef = computed(() => this.headerTemplate()?.templateRef ?? null);
  /**
   * The template's mere presence decides; an empty one will do.
   */
  readonly columnType = computed(() => (this.expandCellTemplate() ? 'expandColumn' : 'column'));

  private readonly cellTemplate = contentChild(VlmGridCellTemplate);
  private readonly expandCellTemplate = contentChild(VlmGridExpandCellTemplate);
  private readonly headerTemplate = contentChild(VlmGridHeaderTemplate);
}
