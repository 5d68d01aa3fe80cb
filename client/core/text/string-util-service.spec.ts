import { StringUtilService } from './string-util-service';

describe('StringUtilService', () => {
  const service = new StringUtilService();

  it('knows telephone numbers and short codes', () => {
    const cases: [text: string, valid: boolean][] = [
      ['(202) 555-0142', true],
      ['1-202-555-0142', true],
      ['2-202-555-0142', false],
      ['202-555-014', false],
      ['+1 202 555 0142', true],
      ['+65 6123 4567', false],
      ['+442 07', false],
      ['23456', true],
      ['234567', true],
      ['12345', false],
      ['', false],
    ];
    for (const [text, valid] of cases) expect(service.isValidPhoneNumberWithShortCode(text), text).toBe(valid);
    expect(service.prettyFormatPhoneNumber('+1 (202) 555 0142')).toBe('202-555-0142');
    expect(service.prettyFormatPhoneNumber('202555014')).toBe('202555014');
  });

  it('replaces and escapes texts literally', () => {
    expect(service.replaceAll('a.b.c', '.', '$&')).toBe('a$&b$&c');
    const typed = 'a.b*c+d-e?f^g$h{i}(j)[k]|l\\m';
    expect(new RegExp(`^${service.escapeRegExp(typed)}$`).test(typed)).toBe(true);
  });

  it('splits paragraphs, splices from both ends and writes ordinals', () => {
    expect(service.splitStringByParagraphs('one&br;two&br;')).toEqual({ firstString: 'one', texts: ['two', ''] });
    expect(service.splitStringByParagraphs('')).toEqual({ firstString: '', texts: [] });
    expect(service.stringSplice('abcd', -2, 'X')).toBe('abXcd');
    expect(service.stringSplice('abcd', 1, 'X', 9)).toBe('aX');
    const ordinals = [1, 2, 3, 4, 11, 12, 13, 21, 101, 111].map((n) => StringUtilService.formatOrdinals(n));
    expect(ordinals.join(' ')).toBe('1st 2nd 3rd 4th 11th 12th 13th 21st 101st 111th');
  });

  it('mends only the first address of each spelling', () => {
    expect(service.fixUrlProtocol('HTTP://a HTTP://b Https://c hTTp://d')).toBe('http://a HTTP://b https://c hTTp://d');
  });
});
