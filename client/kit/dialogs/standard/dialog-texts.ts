import { Component, input } from '@angular/core';

/** The lines of a question, all markup; outside texts in them go through `escapeMarkup`. */
export interface DialogTextsData {
  preText?: string;
  boldText?: string;
  postText?: string;
}

@Component({
  selector: 'vlm-dialog-texts',
  template: `
    @if (data().preText; as text) {
      <p [innerHTML]="text"></p>
    }
    @if (data().boldText; as text) {
      <p><b [innerHTML]="text"></b></p>
    }
    @if (data().postText; as text) {
      <p [innerHTML]="text"></p>
    }
  `,
  styles: `
    p {
      overflow-wrap: anywhere;
    }

    p + p {
      margin-top: var(--space-2);
    }
  `,
})
export class DialogTexts {
  readonly data = input.required<DialogTextsData>();
}
