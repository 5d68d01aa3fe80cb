/*
 * Pins down what the scan finds in short texts, including near misses such as a phone number, a
 * lone at sign or a full stop after a link, and how findings turn into a score.
 */
import { TestBed } from '@angular/core/testing';
import { DomainUtilsService } from '../../../core/text/domain-utils-service';
import { GroupMessageRequest } from '../group-message-request';
import { readOwnText, scanMessage, scoreOf } from './scan-message';

it.each([
  ['Call 202-555-0142 or Dr. Park', ''],
  ['Is it OK?', 'allCaps'],
  ['Write to ada@harbor.example today', 'emailAddresses'],
  ['We are @harbor, 5 € each. A B', ''],
  ['Only $5 today', 'dollarSigns'],
  ['See example.com/sale', 'endingUrl'],
  ['See https://a.b.co:8080/path?q=%2F#top', 'endingUrl'],
  ['See 192.168.0.1', 'endingUrl'],
  ['See example.com/sale today', ''],
  ['See example.com.', ''],
  ['See example.app', ''],
  ['See bit.ly/2x now', 'hasBitOrGooShortener'],
  ['A habit lying in BIT.LY now', 'allCaps'],
])('finds in "%s": %s', (text, findings) => {
  // Joined with commas, so each row also proves that nothing else was found.
  expect(scanMessage(text).join()).toBe(findings);
});

it('takes a point for each finding but the shortener, and none for the fields of the text', () => {
  const all = scanMessage('SALE $5! bit.ly/x or a@b.co, else example.com');
  // Five findings, of which four cost a point: 5 - 4 = 1.
  expect([all.length, scoreOf(all)]).toEqual([5, 1]);

  const message = new GroupMessageRequest(1, true);
  // Each of these tokens has capitals, and two have a dollar sign, so one left in the text would
  // show up as a finding.
  message.messageToSend.set('[CITY] $[MF_7] $[UMF_static.userEmail] hello');
  message.mergeFields.set([{ fieldName: 'CITY', averageLength: 6 }]);
  message.groupMessageMergeFields.set([{ id: 7, wrappedId: '$[MF_7]', missingBehavior: 2 }]);
  expect(scanMessage(readOwnText(message, TestBed.inject(DomainUtilsService)))).toEqual([]);
});
