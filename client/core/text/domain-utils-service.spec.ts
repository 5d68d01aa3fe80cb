import { TestBed } from '@angular/core/testing';
import { DomainUtilsService } from './domain-utils-service';

describe('DomainUtilsService', () => {
  let service: DomainUtilsService;
  beforeEach(() => (service = TestBed.inject(DomainUtilsService)));

  it('counts texts and the places in the last one', () => {
    const cases: [text: string, counter: string][] = [
      ['', ''],
      ['a'.repeat(160), '1 text: 160/160'],
      ['a'.repeat(161), '2 texts: 8/153'],
      // Brackets take two places; one that would straddle two texts moves to the second.
      ['a'.repeat(159) + '[', '2 texts: 8/153'],
      ['a'.repeat(152) + '[' + 'a'.repeat(10), '2 texts: 12/153'],
      ['é\n@'.repeat(53), '1 text: 159/160'],
      ['я'.repeat(70), '1 text: 70/70'],
      ['a'.repeat(70) + '’', '2 texts: 4/67'],
      ['a'.repeat(66) + '👍🏽' + 'a'.repeat(10), '2 texts: 14/67'],
    ];
    for (const [text, counter] of cases) expect(service.getMessageHint(text, '', false), text).toBe(counter);
  });

  it('counts what goes with the text', () => {
    const text = 'a'.repeat(150);
    expect(service.getMessagesCount(text, 10)).toBe(1);
    expect(service.getMessagesCount(text, 10.2)).toBe(2);
    expect(service.getMessageFullCharCount(text, 'Ada')).toBe(154);
    expect(service.getMessageHint2(text, 'Ada, Harbor Dental', true)).toMatchObject({
      texts: 3,
      textsLabel: 'texts',
      signature: true,
      attachments: true,
      fatalError: false,
    });
    expect(service.getMessageHint('', '', true)).toBe('1 text: 0/160');
    expect(service.getMessageHint2('a'.repeat(1590), '', false, 11).fatalError).toBe(true);
  });

  it('replaces the tokens of merge data by their usual lengths', () => {
    const fields = [
      { fieldName: 'City', averageLength: 7.5 },
      { fieldName: 'Cost ($)', averageLength: 4 },
    ];
    expect(service.getMergeFieldsAverageCount('[City], [Cost ($)] [city] [City]', fields)).toEqual({
      cleanedMessage: ',  [city] ',
      fieldsAverageCount: 19,
    });
    expect(service.getMergeFieldsAverageCount('[City]')).toEqual({ cleanedMessage: '[City]', fieldsAverageCount: 0 });
  });

  it('knows a telephone number in every spelling', () => {
    for (const typed of ['(202) 555-0131', '+1 202.555.0131', '2025550131']) {
      expect(service.normalizePhoneNumber(typed)).toBe('2025550131');
      expect(service.arePhonesTheSame(typed, '12025550131')).toBe(true);
    }
    expect(service.arePhonesTheSame('', null)).toBe(false);
    expect(service.checkPhoneNumber('202-555-013')).toMatchObject({ isValid: false, errorCode: 'invalid' });
    expect(service.checkPhoneNumber('23456').isValid).toBe(true);
  });
});
