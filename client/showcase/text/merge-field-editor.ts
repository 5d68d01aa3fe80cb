import type { ElementRef } from '@angular/core';
import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import type { MergeFieldType, MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { VlmTagifyDirective } from '../../kit/inputs/tagify/vlm-tagify';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import { Sample } from '../sample';

function tag(text: string, value: string, type: MergeFieldType, alert = false): MergeTag {
  return { text, value, payload: { data: null, id: value, alert, type } };
}

const tags: MergeTag[] = [
  tag('First name', '$[MF_static.firstName]', 'mergeField'),
  tag('Last name', '$[MF_static.lastName]', 'mergeField', true),
  tag('My Email', '$[UMF_static.userEmail]', 'userMergeField'),
  tag('Harbor Dental on the map, with directions from the station and the car park', '[review:7]', 'reviewsField'),
  { text: 'Location Request', value: '[LocationRequest]' },
];

@Component({
  selector: 'vlm-showcase-merge-field-editor',
  imports: [FormsModule, Sample, VlmButton2, VlmTagifyDirective],
  providers: [VlmTagifyService],
  template: `
    <vlm-sample name="vlmTagify">
      <textarea
        #field
        vlmTagify
        class="box"
        rows="3"
        aria-label="Message"
        tagifyCopyClasses
        [(ngModel)]="text"
      ></textarea>
      @for (tag of tags; track tag.value) {
        <vlm-button2 class="vlm-outline" (onClick)="insert(tag)">{{ tag.text.slice(0, 16) }}</vlm-button2>
      }
      <vlm-button2 class="vlm-outline" (onClick)="editor().insertText('👍')">👍</vlm-button2>
      <pre>{{ text() }}</pre>
    </vlm-sample>
    <vlm-sample name="vlmTagify, empty, and in a field that cannot be used">
      <textarea
        vlmTagify
        class="box"
        rows="1"
        placeholder="Type a message"
        tagifyCopyClasses
        [(ngModel)]="other"
      ></textarea>
      <textarea
        vlmTagify
        class="box"
        rows="1"
        aria-label="Closed"
        tagifyCopyClasses
        disabled
        [ngModel]="closed"
      ></textarea>
    </vlm-sample>
  `,
  styles: `
    .box {
      flex: 1 1 100%;
      min-width: 0;
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--line-strong);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    pre {
      flex: 1 1 100%;
      margin: 0;
      white-space: pre-wrap;
    }
  `,
})
export class MergeFieldEditor {
  protected readonly tags = tags;
  protected readonly text = signal(
    'Hi $[MF_static.firstName], please come ten minutes early to fill in the form. $[MF_static.lastName]',
  );
  protected readonly closed = this.text();
  protected readonly other = signal('');
  protected readonly editor = viewChild.required(VlmTagifyDirective);
  private readonly field = viewChild.required<ElementRef<HTMLElement>>('field');
  private readonly vlmTagifyService = inject(VlmTagifyService);

  constructor() {
    this.vlmTagifyService.initialize({ tags });
  }

  protected insert(tag: MergeTag): void {
    this.vlmTagifyService.insertTag(tag, this.field().nativeElement);
  }
}
