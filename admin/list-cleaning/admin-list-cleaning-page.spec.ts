/*
 * Checks the list cleaning page from the choice of files to the download of a result, with
 * requests answered by hand. The first test follows one upload through a failure and a second try,
 * and the other looks at how past cleanings are shown and fetched.
 */
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { AdminListCleaningPage } from './admin-list-cleaning-page';

describe('AdminListCleaningPage', () => {
  function open() {
    const page = openAnsweredPage(AdminListCleaningPage, new TestSession());
    const choose = (...names: string[]) => {
      const chooser = document.querySelector<HTMLInputElement>('admin-list-cleaning-file-loader input')!;
      // A script cannot put a plain array into the files of an input, so the property itself is
      // redefined. It has to be configurable, because a test may choose files more than once.
      Object.defineProperty(chooser, 'files', {
        configurable: true,
        value: names.map((name) => new File(['-'], name)),
      });
      // The event must bubble, since the directive that takes the files sits on an element around
      // the input.
      chooser.dispatchEvent(new Event('change', { bubbles: true }));
    };
    return { ...page, choose };
  }

  // The tests search the whole document, where a page left over from the test before would be
  // found too.
  afterEach(() => document.body.replaceChildren());

  it('sends all chosen lists once, keeps them when that fails, and those that were chosen meanwhile', async () => {
    const { request, openRequests, press, text, choose } = open();
    (await request('listcleanings')).flush({ count: 0, collection: [] });
    choose('a.csv', 'b.XLSX', 'c.pdf');
    await press('Clean Lists');
    const failed = await request('listcleanings');
    // A second press while the upload is under way must not send the lists again.
    await press('Clean Lists');
    expect(await openRequests()).toEqual([]);
    failed.flush({ message: 'Busy' }, { status: 500, statusText: 'Error' });
    // Waits until nothing is marked busy, as a press before that would be ignored like the one
    // above.
    await vi.waitFor(() => expect(document.querySelector('[aria-busy]:not([aria-busy="false"])')).toBeNull());

    await press('Clean Lists');
    const sent = await request('listcleanings');
    const [before, form] = [failed, sent].map(({ request }) => request.body as FormData);
    // The pdf was refused when it was chosen, and the two others are still there after the
    // failure.
    expect(form.getAll('file').map((file) => (file as File).name)).toEqual(['a.csv', 'b.XLSX']);
    // They may have been taken all the same.
    expect(form.getAll('requestUid')).toEqual(before.getAll('requestUid'));
    // Chosen while the second try is under way, so it is not part of that upload and has to
    // survive its success.
    choose('d.txt');
    sent.flush(null);
    await vi.waitFor(() => expect(text()).not.toContain('a.csv'));
    expect(text()).toContain('d.txt');
    (await request('listcleanings')).flush({ count: 0, collection: [] });
  });

  it('shows when a list was sent in the time of its reader, and fetches the result with a token', async () => {
    const { request, press, text } = open();
    // Built from local time and written in UTC without the Z, as the API sends it. The expected
    // 1:05 PM therefore holds in any time zone.
    const createdAtUtc = new Date(2026, 2, 5, 13, 5).toISOString().replace('Z', '');
    const job = { id: 7, filename: 'a.csv', userName: 'Sam', createdAtUtc };
    // Status 2 is a known one, while 7 is not and has to appear as Unknown.
    (await request('listcleanings')).flush({
      count: 2,
      collection: [
        { ...job, status: 2 },
        { ...job, status: 7 },
      ],
    });
    await vi.waitFor(() => expect(text()).toContain('Unknown'));
    expect(text()).toContain('03-05-26 1:05 PM');
    await press('Download a.csv');
    const { request: sent } = await request('listcleanings/download/7?targetFile=output&token=test-token');
    expect(sent.method).toBe('GET');
  });
});
