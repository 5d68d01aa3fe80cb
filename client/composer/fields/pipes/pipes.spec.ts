/*
 * Sends message texts through the four pipes one after another and compares what a reader would
 * see at the end. The lookup cache is replaced by two functions with fixed data, and the first
 * three steps hand their markup on unsanitized, so only the review pipe sanitizes here. `read`
 * turns the final markup into plain text with braces round each chip, which lets one string in the
 * table state both the kind and the label.
 */
import { TestBed } from '@angular/core/testing';
import { LookupCacheService } from '../../../session/lookups/lookup-cache-service';
import { VlmLinksFieldsPipe } from './vlm-links-fields-pipe';
import { VlmMergeFieldsPipe } from './vlm-merge-fields-pipe';
import { VlmReviewFieldsPipe } from './vlm-review-fields-pipe';
import { VlmSimpleMergeFieldsPipe } from './vlm-simple-merge-fields-pipe';

describe('the chips of a message that is read', () => {
  const getCustomFields = vi.fn();
  let pipes: { links: VlmLinksFieldsPipe; simple: VlmSimpleMergeFieldsPipe } & Record<
    'merge' | 'review',
    VlmMergeFieldsPipe | VlmReviewFieldsPipe
  >;

  beforeEach(() => {
    // The name holds markup, a replacement pattern and the token of a campaign that exists below.
    // A label that went in unescaped, was expanded by `replace` or was matched again by the review
    // pipe would change the expected text.
    getCustomFields.mockReset().mockResolvedValue([{ id: 7, fieldName: '<b>$&</b> & [review:3]', sortIndex: 1 }]);
    // The names have 20 and 21 characters, on both sides of the review pipe's limit of 20: the
    // first stays whole, the second loses its last character and gains three dots.
    const getReviewsCampaignLookups = async () => [
      { id: 3, name: 'A name of 20 letters' },
      { id: 31, name: 'A name of 21 letters!' },
    ];
    const cache = { provide: LookupCacheService, useValue: { getCustomFields, getReviewsCampaignLookups } };
    const classes = [VlmLinksFieldsPipe, VlmSimpleMergeFieldsPipe, VlmMergeFieldsPipe, VlmReviewFieldsPipe];
    TestBed.configureTestingModule({ providers: [cache, ...classes] });
    pipes = {
      links: TestBed.inject(VlmLinksFieldsPipe),
      simple: TestBed.inject(VlmSimpleMergeFieldsPipe),
      merge: TestBed.inject(VlmMergeFieldsPipe),
      review: TestBed.inject(VlmReviewFieldsPipe),
    };
  });

  /** Each chip in braces, with its kind. */
  function read(markup: string): string {
    const page = document.createElement('div');
    page.innerHTML = markup;
    // The second class carries the kind: `vlm-link-field-chip` without its first 4 and last 5
    // characters is `link-field`.
    for (const chip of page.querySelectorAll('.vlm-chip')) chip.prepend(`{${chip.classList[1].slice(4, -5)}:`);
    for (const chip of page.querySelectorAll('.vlm-chip')) chip.append('}');
    return page.textContent;
  }

  async function show(text: string): Promise<string> {
    const links = pipes.links.transform(text, false);
    const simple = await pipes.simple.transform(links, [{ fieldName: 'a&b' }]);
    return read(await pipes.review.transform(await pipes.merge.transform(simple, 1, false), 1));
  }

  it.each([
    ['$[MF_static.firstName], $[UMF_static.userEmail]', ' {merge-field:First Name} ,  {merge-field:My Email} '],
    ['$[MF_7]', ' {merge-field:<b>$&</b> & [review:3]} '],
    ['$[MF_70]$[mf_7]', '$[MF_70]$[mf_7]'],
    ['[review:3][review:31]', ' {review-field:A name of 20 letters}  {review-field:A name of 21 letters...} '],
    ['[LocationRequest]', ' {merge-field:Location Request} '],
    ['[a&b] [a&amp;b]', ' {simple-merge-field:a&b}  [a&amp;b]'],
    ['5 < 6 &lt; <i>7</i>', '5 < 6 &lt; <i>7</i>'],
    ['<wbr><i>7</i>', '<wbr><i>7</i>'],
    ['x.com, x.com/?a=1&b=2, me@x.com', ' {link-field:x.com} ,  {link-field:x.com/?a=1&b=2} , me@x.com'],
  ])('shows %s', async (text, shown) => {
    expect(await show(text)).toBe(shown);
  });

  it('takes a text at any place of the chain, and reads well without the names', async () => {
    expect(read(await pipes.review.transform('1 < 2 [LocationRequest]', 1))).toBe(
      '1 < 2  {review-field:Location Request} ',
    );
    // A failed lookup counts as an empty list, so the token of the custom field stays as text
    // while the static field still becomes a chip.
    getCustomFields.mockRejectedValue(new Error('Offline'));
    expect(read(await pipes.merge.transform('$[MF_7] $[MF_static.lastName]', 1))).toBe(
      '$[MF_7]  {merge-field:Last Name} ',
    );
    expect(await pipes.merge.transform(null, 1)).toBe(null);
  });
});
