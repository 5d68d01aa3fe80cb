import { CdkTextareaAutosize } from '@angular/cdk/text-field';
import { Directive } from '@angular/core';

/**
 * A text area that grows with its content, from the rows it is given up to `maxRows`. Its height is measured without
 * padding, so its width is best left to a flex or grid container.
 */
@Directive({
  selector: 'textarea[autosize]',
  hostDirectives: [{ directive: CdkTextareaAutosize, inputs: ['cdkAutosizeMaxRows: maxRows'] }],
  host: { style: 'box-sizing: content-box' },
})
export class Autosize {}
