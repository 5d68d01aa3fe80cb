/*
 * Tests the campaign dialog on a stored campaign: a change of use case, and an opt-in form that
 * must be uploaded before it can be submitted. Both tests open the dialog through the same helper,
 * which answers the first load. A save loads again, so the second test uses the helper's `answer`
 * once more.
 */
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { NEVER } from 'rxjs';
import { CampaignRegistrationDialog } from './campaign-registration-dialog';

/**
 * Takes the place of the dialog service and hands the dialog its data. The events never fire, so
 * nothing outside the dialog interferes.
 */
const dialogs = (data: object) => ({
  provide: DialogService,
  useValue: {
    getData: () => ({ data }),
    getModalSafe: () => undefined,
    subscribeDialogEvent: () => NEVER.subscribe(),
    closeDialog: vi.fn(),
  },
});

/**
 * It has two parts, 1 and 2, which matter in the first test: they would be enough for a use case
 * that asks for two to five.
 */
const useCase = {
  id: 11,
  useCaseId: 11,
  subUseCaseIds: [1, 2],
  tenDlcVerticalId: 10,
  description: 'News',
  sampleMessage1: 'One',
  sampleMessage2: 'Two',
  sampleMessage3: 'Three',
  loanOrDirectLending: false,
};

async function openCampaign() {
  const data = { accountId: 1, tCRBrandId: 'B-1', id: 11 };
  const page = openAnsweredPage(CampaignRegistrationDialog, new TestSession(), [dialogs(data)]);
  // Answers one whole load, which asks for the campaign and its brand together. `changes` lets a
  // later load bring back a different campaign.
  const answer = async (changes = {}) => {
    (await page.request('campaigns/11')).flush({ ...useCase, ...changes });
    (await page.request('brands/B-1')).flush({ privacyPolicyUrl: 'https://harbor.example/privacy' });
  };
  await answer();
  return { ...page, answer };
}

// 'Back' is offered only after the first step, so the two presses lead from a later step to the
// choice of the use case.
it('drops the parts of the former use case', async () => {
  const { openRequests, press, text } = await openCampaign();
  await press('Back');
  await press('Back');
  await press('Low Volume Mixed');
  await press('Next');
  // Had the former parts 1 and 2 been kept, two would be enough and this text would not appear.
  await vi.waitFor(() => expect(text()).toContain('Please choose two to five parts.'));
  expect(await openRequests()).toEqual([]);
});

it('submits a form for opting in only with the address under which it is stored', async () => {
  const { answer, openRequests, press, request, text } = await openCampaign();
  // The fields get their texts a moment after they are drawn.
  await openRequests();
  await press('Next');
  await press('On a paper or digital form');
  await press('Submit');
  await vi.waitFor(() => expect(text()).toContain('Please upload the form.'));
  const input = document.querySelector<HTMLInputElement>('input[type="file"]')!;
  // The browser's `files` property takes only a `FileList`, so an own property with a plain array
  // is put over it.
  Object.defineProperty(input, 'files', { value: [new File(['%PDF'], 'form.pdf', { type: 'application/pdf' })] });
  input.dispatchEvent(new Event('change', { bubbles: true }));
  const upload = await request('optInDocument');
  // The upload has no answer yet, so there is no address to store and nothing may be sent.
  await press('Submit');
  expect(await openRequests()).toEqual([]);
  upload.flush({ FileUrl: 'https://files.example/form.pdf' });
  await openRequests();
  await press('Submit');
  // The customer has changed the parts and the description since.
  const changes = { subUseCaseIds: [2, 3], description: 'News and offers' };
  await answer(changes);
  const { body } = (await request('brands/B-1/campaigns')).request;
  const optIn = { optInMethodId: 3, optInFormURL: 'https://files.example/form.pdf' };
  // The new parts and description come from the latest read, since they were not edited here. The
  // opt-in choice and the address of the form are this dialog's edits.
  expect(body).toMatchObject({ id: 11, ...changes, ...optIn });
});
