import type { ValidatorFn } from '@angular/forms';
import { FormControl } from '@angular/forms';
import { AppConfig } from '../../../core/config/app-config';
import { VlmValidators } from './vlm-validators';

const noon = new Date(2026, 5, 1, 12);
const later = new Date(2026, 5, 1, 12, 0, 1);

const cases: [name: string, rule: ValidatorFn, passing: unknown[], failing: unknown[]][] = [
  [
    'email',
    VlmValidators.email,
    ['ada@harbor.example', "o'neil+x@sub.harbor-dental.co.uk", '', null],
    ['ada', 'ada@harbor', 'a b@harbor.com', 'ada@harbor..com', 'ada@-harbor.com', 'a@b@c.com'],
  ],
  ['phone', VlmValidators.phone, ['(202) 555-0131', '+1 202.555.0131', '2025550131'], ['202-555-013', '5550131', 'x']],
  ['ipv4', VlmValidators.ipv4, ['10.0.0.1', '255.255.255.255'], ['10.0.0', '256.1.1.1', '010.0.0.1', '1.2.3.4.']],
  ['cvv', VlmValidators.cvv, ['123', '1234', 123], ['12', '12345', '12a']],
  ['ein', VlmValidators.ein, ['12-3456789', '123456789'], ['12-345678', '123-456789']],
  [
    'uri',
    VlmValidators.uri,
    ['https://harbor.example/a?b=c#d', 'HTTP://localhost:4200', 'https://user:key@harbor.example/hook'],
    ['harbor.example', 'ftp://harbor.example', 'https://', 'https://har bor.example', 'https://a..b'],
  ],
  ['guid', VlmValidators.guid, ['0f8fad5b-d9cb-469f-A165-70867728950e'], ['0f8fad5b-d9cb-469f-a165', 'x']],
  [
    'cardNumber',
    VlmValidators.cardNumber,
    ['4111 1111 1111 1111', '3782-822463-10005'],
    ['4111 1111 1111 1112', '0', '4111 1111 1111 111a'],
  ],
  ['date', VlmValidators.date, [noon, null], [new Date(NaN), '2026-06-01']],
  ['minDate', VlmValidators.minDate(noon), [later, '2026-06-02', ''], [noon, '2026-06-01T11:59:59', 'soon']],
  ['maxDate', VlmValidators.maxDate('2026-06-01T12:00:01'), [noon], [later, new Date(NaN)]],
  ['minDate', VlmValidators.minDate('soon'), [null], [noon]],
  ['minNumber', VlmValidators.minNumber(0), [0, '0', ' 7 ', ''], [-0.01, 'x', ' ']],
  ['maxNumber', VlmValidators.maxNumber('10'), [10, '9.99'], [10.01]],
  ['range', VlmValidators.range([1, 180]), [1, 12.5, 180, null], [0, 181, '12']],
  ['minLength', VlmValidators.minLength(5), ['abcde', '', 0], ['abcd', 12345]],
  ['maxLength', VlmValidators.maxLength('3'), ['abc', 12345], ['abcd']],
  ['zip', VlmValidators.zip(), ['20001', '20001-1234', 'K1A 0B1'], ['2000', 'K1A 0B']],
  ['zip', VlmValidators.zip('CA'), ['k1a0b1'], ['20001']],
  ['zipCountry', VlmValidators.zip('', true), [''], ['20001']],
];

it('each rule passes and fails what it should, under its own key', () => {
  for (const [key, rule, passing, failing] of cases) {
    for (const value of passing) expect(rule(new FormControl(value)), `${key} ${String(value)}`).toBeNull();
    for (const value of failing) {
      expect(rule(new FormControl(value)), `${key} ${String(value)}`).toEqual({ [key]: true });
    }
  }
});

it('patterns answer at once on a long text', () => {
  const texts = ['a', '1', 'a.', '1-', ' ', 'a@a.', 'http://a.', '1.'].map((part) => part.repeat(10_000) + '!');
  const start = performance.now();
  for (const pattern of Object.values(AppConfig.validators)) for (const text of texts) pattern.test(text);
  expect(performance.now() - start).toBeLessThan(500);
});
