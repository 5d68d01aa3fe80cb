/*
 * Edits the icon's size, distances and colours directly in the settings object and reports edits
 * through updateSettings. Stored offsets are those for the website's styles, while the text fields
 * show the distance that is seen, as a whole number. The conversion between the two depends on the
 * icon's size, so a new size means new stored offsets.
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { Choice } from '../../kit/inputs/switches/vlm-choice-bar';
import { VlmChoiceBar } from '../../kit/inputs/switches/vlm-choice-bar';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { SmsChatSection } from '../sms-chat-section';
import type { SmsChatIconSize, SmsChatSettings } from '../sms-chat-settings';
import { convertStoredOffsetToVisual, validateIconSize, visualToCssOffset } from './icon-offset';
import { SmsChatColors } from './sms-chat-colors';

const MIN_VALID_OFFSET = 0;

type Axis = 'x' | 'y';

const fieldOf = (axis: Axis) => (axis === 'x' ? 'iconXOffset' : 'iconYOffset');

/** The size, place and colours of the button that opens the chat window. */
@Component({
  selector: 'vlm-sms-chat-icon',
  imports: [FormsModule, SmsChatColors, VlmChoiceBar, VlmMdInput],
  template: `
    @if (settings(); as settings) {
      <h3>Icon</h3>
      <div class="vlm-sms-chat__row">
        <vlm-choice-bar
          aria-label="Icon size"
          [choices]="sizes"
          [chosen]="validateIconSize(settings.iconSize)"
          (chosenChange)="onIconSizeChange($event)"
        />
        <vlm-sms-chat-colors
          name="Icon"
          [(textColor)]="settings.iconTextColor"
          [(backgroundColor)]="settings.iconBackgroundColor"
          (changed)="updateSettings()"
        />
      </div>
      <div class="vlm-sms-chat__offsets">
        <vlm-md-input
          label="Distance from the side, in pixels"
          [permanentErrorSpace]="false"
          [(ngModel)]="xOffset"
          (onBlur)="commitOffset('x')"
          (keydown.enter)="commitOffset('x')"
        />
        <vlm-md-input
          label="Distance from the bottom, in pixels"
          [permanentErrorSpace]="false"
          [(ngModel)]="yOffset"
          (onBlur)="commitOffset('y')"
          (keydown.enter)="commitOffset('y')"
        />
      </div>
    }
  `,
  styleUrl: '../sms-chat-section.scss',
  styles: `
    .vlm-sms-chat__offsets {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(240px, 1fr));
      gap: var(--space-3);
    }
  `,
})
export class SmsChatIcon extends SmsChatSection {
  /**
   * Made a member because the template can call what the class has, not what the module imports.
   */
  protected readonly validateIconSize = validateIconSize;
  protected readonly sizes: Choice<SmsChatIconSize>[] = [
    { value: 'small', name: 'Small' },
    { value: 'medium', name: 'Medium' },
    { value: 'large', name: 'Large' },
  ];
  /** As the user types them. */
  protected readonly xOffset = signal('');
  protected readonly yOffset = signal('');

  /** The icon stays where it is seen. */
  onIconSizeChange(chosen: string): void {
    const settings = this.settings();
    if (!settings) return;
    // Both sizes are validated, so an unknown stored one is reckoned as 'medium', just as the
    // choice bar shows it.
    const [before, size] = [settings.iconSize, chosen].map(validateIconSize);
    for (const field of ['iconXOffset', 'iconYOffset'] as const) {
      // Takes the growth of the old size off and adds that of the new one. If their scales were 1
      // and 1.5, a stored 20 would be seen at 20 and be stored as 20 + 54 * 0.5 / 2 = 33.5. An
      // offset of 0 stays 0.
      const offset = convertStoredOffsetToVisual(settings[field], before);
      settings[field] = offset === 0 ? 0 : visualToCssOffset(offset, size);
    }
    settings.iconSize = size;
    this.updateSettings();
  }

  /** Takes the number that the text begins with; any other text, and less than nothing, changes nothing. */
  setDisplayOffset(value: string | number | null, size: string, axis: Axis): void {
    const settings = this.settings();
    // "12px" gives 12, and null or an empty text gives 0. "abc" gives NaN, for which the negated
    // comparison below holds; testing for less than the minimum would let it through.
    const offset = typeof value === 'number' ? value : value ? parseFloat(value) : 0;
    if (!settings || !(offset >= MIN_VALID_OFFSET)) return;
    settings[fieldOf(axis)] = offset === 0 ? 0 : visualToCssOffset(offset, validateIconSize(size));
  }

  protected override take(settings: SmsChatSettings): void {
    this.xOffset.set(this.shownOffset(settings, 'x'));
    this.yOffset.set(this.shownOffset(settings, 'y'));
  }

  protected commitOffset(axis: Axis): void {
    const settings = this.settings();
    // With a stored distance seen at 20.3 the field shows "20", and leaving it untouched must not
    // turn 20.3 into 20. The comparison also stops a second commit when the field is left after
    // Enter, once a whole number was taken over.
    const typed = axis === 'x' ? this.xOffset() : this.yOffset();
    // A whole number stands for what may be stored as a fraction, which must not become an edit.
    if (!settings || typed === this.shownOffset(settings, axis)) return;
    this.setDisplayOffset(typed, settings.iconSize, axis);
    this.updateSettings();
  }

  private shownOffset(settings: SmsChatSettings, axis: Axis): string {
    const offset = convertStoredOffsetToVisual(settings[fieldOf(axis)], validateIconSize(settings.iconSize));
    // A stored offset smaller than the icon's growth is seen below zero, for example 5 - 13.5 =
    // -8.5, and is shown as "0".
    return String(Math.max(Math.round(offset), MIN_VALID_OFFSET));
  }
}
