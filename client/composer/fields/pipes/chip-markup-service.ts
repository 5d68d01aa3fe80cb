import { inject, SecurityContext, Service } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { keepNumbersWhole } from '../../../core/text/keep-numbers-whole';
import { StringUtilService } from '../../../core/text/string-util-service';
import { escapeMarkup } from '../../../kit/dialogs/escape-markup';
import { StyleLoader } from '../../../kit/popups/style-loader';
import { locationTag } from '../location-tag';
import { ChipStyles } from './chip-styles';

type ChipKind = 'merge-field' | 'review-field' | 'link-field' | 'simple-merge-field';

/** A token in a message and the markup that is shown in its place. */
export type DrawnField = readonly [token: string, markup: string];

/**
 * Leads a text that has become markup. The transforms of a message stand in a chain, of which any may be the first: that
 * one escapes the text, and the others see that it is done. In the page it is a place where the line may break. Nobody
 * can know it, and write a text that passes for markup.
 */
const markupSign = `<wbr class="vlm-${crypto.randomUUID()}">`;

/** Shows the fields of a message as chips. */
@Service()
export class ChipMarkupService {
  private readonly sanitizer = inject(DomSanitizer);
  private readonly stringUtilService = inject(StringUtilService);

  constructor() {
    inject(StyleLoader).load(ChipStyles);
  }

  /** Cuts the name off after `limit` characters. */
  drawField(kind: ChipKind, token: string, name: string, limit = Infinity): DrawnField {
    const characters = [...name];
    const label = characters.length > limit ? `${characters.slice(0, limit).join('')}...` : name;
    return this.draw(kind, token, label, `vlm-custom-field ${this.stringUtilService.getMinWidthClass(label.length)}`);
  }

  drawLocation(kind: ChipKind): DrawnField {
    return this.draw(kind, locationTag.value, locationTag.text, 'vlm-location-request');
  }

  /** Where several tokens begin at one place, the first of them counts. Chips that are there already stay as they are. */
  replace(text: string, fields: readonly DrawnField[], sanitize: boolean): string {
    const chips = new Map(fields.map(([token, markup]) => [escapeMarkup(token), markup]));
    const tokens = [...chips.keys()].map((token) => token.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'));
    const pattern = new RegExp(['<span class="vlm-chip .*?</span>', ...tokens].join('|'), 'g');
    const markup = text.startsWith(markupSign) ? text : markupSign + escapeMarkup(text);
    const result = markup.replace(pattern, (found) => chips.get(found) ?? found);
    return sanitize ? (this.sanitizer.sanitize(SecurityContext.HTML, keepNumbersWhole(result)) ?? '') : result;
  }

  private draw(kind: ChipKind, token: string, label: string, classes: string): DrawnField {
    return [token, ` <span class="vlm-chip vlm-${kind}-chip ${classes}">${escapeMarkup(label)}</span> `];
  }
}
