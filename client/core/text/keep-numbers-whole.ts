/**
 * Markup whose texts never break within a telephone number. What it puts in has no quotes: in an attribute, too, it would
 * be harmless.
 */
export function keepNumbersWhole(markup: string): string {
  return markup.replace(/(\(\d{3}\) |\b\d{3}-)\d{3}-\d{4}\b(?![^<>]*>)/g, '<span class=vlm-numbers>$&</span>');
}
