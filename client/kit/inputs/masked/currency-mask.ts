import type { MaskitoPlugin, MaskitoPostprocessor } from '@maskito/core';
import { maskitoUpdateElement } from '@maskito/core';
import { maskitoNumber, maskitoParseNumber, maskitoStringifyNumber } from '@maskito/kit';
import type { BoxMask } from './box-mask';

/** A sign counts wherever it is typed. */
const signAnywhere: MaskitoPlugin = (element) => {
  const onBeforeInput = (event: Event) => {
    const { data } = event as InputEvent;
    if (data !== '-' && data !== '+') return;
    // The mask would refuse it.
    event.preventDefault();
    event.stopImmediatePropagation();
    const { value, selectionStart } = element;
    const amount = value.replace(/^-/, '');
    const signed = data === '-' ? `-${amount}` : amount;
    const caret = Math.max((selectionStart ?? 0) + signed.length - value.length, 0);
    maskitoUpdateElement(element, { value: signed, selection: [caret, caret] });
  };
  element.addEventListener('beforeinput', onBeforeInput);
  return () => element.removeEventListener('beforeinput', onBeforeInput);
};

/** An amount of money with two decimals, as a number; an empty box is none. */
export function currencyMask(prefix: string, suffix: string): BoxMask<number | null> {
  const params = {
    prefix,
    postfix: suffix,
    thousandSeparator: ',',
    decimalSeparator: '.',
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
    minusSign: '-',
    negativePattern: 'minusFirst',
  } as const;
  const options = maskitoNumber(params);
  /** Without a digit there is nothing for the prefix to stand before. */
  const emptyWithoutAmount: MaskitoPostprocessor = (state) =>
    state.value === prefix + suffix ? { value: '', selection: [0, 0] } : state;
  const read = (text: string) => {
    const amount = maskitoParseNumber(text, params);
    return Number.isNaN(amount) ? null : amount;
  };
  return {
    inputMode: 'decimal',
    options: {
      ...options,
      plugins: [signAnywhere, ...options.plugins],
      postprocessors: [...options.postprocessors, emptyWithoutAmount],
    },
    read,
    write: (value) => maskitoStringifyNumber(value ?? null, params),
  };
}
