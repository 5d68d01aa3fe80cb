import type { MaskitoPostprocessor, MaskitoPreprocessor } from '@maskito/core';
import { maskitoNumber, maskitoParseNumber, maskitoStringifyNumber } from '@maskito/kit';
import type { BoxMask } from './box-mask';

/** A sign counts wherever it is typed. */
const signAnywhere: MaskitoPreprocessor = ({ elementState, data }, action) => {
  if (action !== 'insert' || !/^[+-]$/.test(data)) return { elementState, data };
  const { value, selection } = elementState;
  const amount = value.replace(/^-/, '');
  const signed = data === '-' ? `-${amount}` : amount;
  const shift = signed.length - value.length;
  const [from, to] = selection.map((at) => Math.max(at + shift, 0));
  return { elementState: { value: signed, selection: [from, to] }, data: '' };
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
    options: {
      ...options,
      preprocessors: [signAnywhere, ...options.preprocessors],
      postprocessors: [...options.postprocessors, emptyWithoutAmount],
    },
    read,
    write: (value) => maskitoStringifyNumber(value ?? null, params),
  };
}
