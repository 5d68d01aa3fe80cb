/*
 * Tests the keywords page together with the real KeywordsService, while the API, the confirmation
 * dialog and the toasts are mocks. A test opens the page with two managed dashboards, holds back
 * or refuses an API answer, changes something meanwhile, and then reads the rows from the DOM. The
 * API mocks are shared by the tests, so open() has to come first in each of them.
 */
import { TestBed } from '@angular/core/testing';
import { ApiResponse } from '../../../core/api/api-messages';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../../../testing/test-session';
import { KeywordsApiService } from '../api/keywords-api-service';
import type { EditKeywordModel } from '../keyword';
import { newKeyword } from '../keyword';
import { KeywordsService } from '../keywords-service';
import { KeywordsPageComponent } from './keywords-page';

const api = {
  getKeywords: vi.fn(),
  getKeywordById: vi.fn(),
  createKeyword: vi.fn(),
  updateKeyword: vi.fn(),
  deleteKeyword: vi.fn(),
};
const stored = (locationId: number, id: number, key: string) => ({ ...newKeyword(locationId), id, groupId: id, key });

async function open() {
  // A reset also drops one-time answers left over from an earlier test, and the answer of
  // getKeywords, which is therefore set again below.
  for (const mock of Object.values(api)) mock.mockReset();
  // The dashboard's id serves as the keyword's id too: dashboard 1 lists WORD1 and dashboard 2
  // lists WORD2.
  api.getKeywords.mockImplementation(async (id: number) => [stored(id, id, `WORD${id}`)]);
  const session = new TestSession({ phoneNumbers: [1, 2].map((id) => ({ id, hasManagerPermissions: true })) });
  const confirmation = { showDestructiveDialog: vi.fn(async () => true) };
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: KeywordsApiService, useValue: api },
      { provide: StandardDialogService, useValue: confirmation },
      { provide: VlmNotificationService, useValue: { showFailure: vi.fn(), showSuccess: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(KeywordsPageComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const button = (name: string) =>
    [...page.querySelectorAll('button')].find(
      ({ ariaLabel, title, textContent }) => (ariaLabel ?? (textContent.trim() || title)) === name,
    );
  const press = async (name: string) => {
    button(name)!.click();
    await fixture.whenStable();
  };
  const keys = () => [...page.querySelectorAll('.vlm-row-link')].map(({ textContent }) => textContent.trim());
  return { session, fixture, page, confirmation, button, press, keys };
}

it('takes up a keyword that was added meanwhile, but only on its own dashboard', async () => {
  const { session, fixture, keys } = await open();
  let answer = (_keyword: object): void => undefined;
  // The executor runs at once, so answer is already the promise's resolver when the request is
  // made.
  api.createKeyword.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const service = TestBed.inject(KeywordsService);
  // Not awaited here, since the dashboard has to change while the request is still open.
  const adding = service.createKeyword(service.edited(newKeyword(1)));
  session.show({ id: 2, hasManagerPermissions: true });
  await fixture.whenStable();
  answer(stored(1, 9, 'ABC'));
  await adding;
  await fixture.whenStable();
  // Keyword 9 belongs to dashboard 1 while dashboard 2 is shown, so showStored passes it over.
  expect(keys()).toEqual(['WORD2']);

  api.createKeyword.mockResolvedValueOnce(stored(2, 10, 'ABC'));
  await service.createKeyword(service.edited(newKeyword(2)));
  await fixture.whenStable();
  expect(keys()).toEqual(['ABC', 'WORD2']);
});

it('changes the confirmation alone, and shows it as it is stored after a refusal', async () => {
  const { page, press, keys } = await open();
  await press('Expand WORD1');
  const box = () => page.querySelector<HTMLElement>('tbody vlm-checkbox [role=checkbox]')!;
  // Differs from the row in key and response, which reveals whether a change builds on the row or
  // on the keyword read afresh.
  const latest = { ...stored(1, 1, 'RENAMED'), response: 'By a colleague' };
  api.getKeywordById.mockResolvedValue(latest);
  let refuse = (_failure: ApiResponse): void => undefined;
  api.updateKeyword.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
  box().click();
  // The box changes before the server has answered.
  await vi.waitFor(() => expect(box().ariaChecked).toBe('false'));
  await vi.waitFor(() => expect(api.updateKeyword).toHaveBeenCalledOnce());
  refuse(new ApiResponse());
  await vi.waitFor(() => expect(box().ariaChecked).toBe('true'));

  api.updateKeyword.mockImplementationOnce(async ({ keyword }: EditKeywordModel) => keyword);
  box().click();
  await vi.waitFor(() => expect(keys()).toEqual(['RENAMED']));
  // Only sendResponse differs from what was read afresh, so the colleague's key and response
  // survive although the row still said WORD1.
  expect(api.updateKeyword.mock.lastCall![0].keyword).toEqual({ ...latest, sendResponse: false });
});

it('lets nobody change keywords whose role has ended, also while they are being asked', async () => {
  const { session, fixture, confirmation, button, press } = await open();
  // The role ends while the dialog is open and the answer is still yes, so a check made only
  // before asking would let the deletion through.
  confirmation.showDestructiveDialog.mockImplementationOnce(async () => {
    session.signIn({ phoneNumbers: [{ id: 1, hasManagerPermissions: false }] });
    return true;
  });
  await press('Actions on WORD1');
  await press('Delete Keyword');
  await fixture.whenStable();
  expect(api.deleteKeyword).not.toHaveBeenCalled();
  expect([button('NEW KEYWORD'), button('WORD1')]).toEqual([undefined, undefined]);
});
