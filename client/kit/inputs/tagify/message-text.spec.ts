import type { MergeFieldType } from './merge-tag';
import { MergeTagList } from './merge-tag-list';
import { messageText } from './message-text';

function tag(value: string, type?: MergeFieldType) {
  return { text: 'label', value, payload: type && { data: null, id: value, alert: false, type } };
}

describe('messageText', () => {
  const tags = new MergeTagList();
  tags.replace([
    tag('$[MF_1]', 'mergeField'),
    tag('$[MF_12]', 'mergeField'),
    tag('{a|b} & “c”', 'userMergeField'),
    tag('[review:7]', 'reviewsField'),
    tag('https://harbor.example', 'linksField'),
    tag('https://harbor.example/x', 'linksField'),
    tag('[LocationRequest]'),
  ]);

  it.each([
    ['sets fields apart from words, each time', 'Hi$[MF_1]and$[MF_1]$[MF_12].', 'Hi $[MF_1] and $[MF_1] $[MF_12].'],
    ['keeps fields tight against punctuation', '$[MF_1] , $[MF_1]… $[MF_1]  ?', '$[MF_1], $[MF_1]... $[MF_1]  ?'],
    ['keeps a link away from it', 'See https://harbor.example/x .', 'See https://harbor.example/x .'],
    ['leaves a space after a field at the end', 'Hi $[MF_1] \n ', 'Hi $[MF_1] '],
    [
      'takes no other address apart',
      'a@https://harbor.example https://harbor.example/y',
      'a@https://harbor.example https://harbor.example/y',
    ],
    ['sets nothing else apart', 'a[review:7]b[LocationRequest]', 'a[review:7]b[LocationRequest]'],
    ['writes the token as it is, whatever is in it', '“{a|b} & “c””', '" {a|b} & “c” "'],
    ['keeps braces, markup and what looks like an entity', '{{{x}}} {{$}} <b>&amp;</b>', '{{{x}}} {{$}} <b>&amp;</b>'],
    ['writes plain marks, spaces and lines', ' “Zoë’s”\u00a0…\u200b\n\n–', ' "Zoë\'s" ...\r\n\r\n-'],
    ['keeps emoji whole', '👩‍👩‍👧 👍🏽', '👩‍👩‍👧 👍🏽'],
    ['has nothing to say of blanks', ' \r\n\u00a0 ', ''],
  ])('%s', (_, written, sent) => {
    expect(messageText(tags.parse(written), tags)).toBe(sent);
  });
});
