/*
 * Drives the real component through its page with a stubbed upload, to show that each upload
 * starts from a blank state. Three sheets follow one another on the same request: a good one, one
 * with an error, and one whose upload fails. After each, the emitted steps and the request are
 * compared with what that sheet alone should leave behind.
 */
import { TestBed } from '@angular/core/testing';
import type { MergeError, UploadedMergeData } from '../../../business/group-messages/group-message-records';
import { VlmFileLoader } from '../../../kit/media/vlm-file-loader';
import { provoked } from '../../../testing/provoked';
import { settled } from '../../../testing/settled';
import { TestSession } from '../../../testing/test-session';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';
import { MergeComposeRecipients } from './merge-compose-recipients';

/**
 * The errors go into both the combined list, which sends the user to the error step, and the field
 * list. The id doubles as the name of the merge field.
 */
const sheet = (id: string, recipients: string[], errors: MergeError[] = []): UploadedMergeData => ({
  id,
  isSuccessfull: true,
  mergeFields: [{ fieldName: id, averageLength: 4 }],
  recipients,
  errors,
  failureErrors: [],
  phoneErrors: [],
  fieldErrors: errors,
});

it('asks for consent to each sheet anew, and goes on with nothing of the one before', async () => {
  provoked('Offline');
  const uploadMergeData = vi.fn<GroupMessagesApiService['uploadMergeData']>();
  TestBed.configureTestingModule({
    providers: [
      new TestSession().providers,
      GroupMessageWizardService,
      { provide: GroupMessagesApiService, useValue: { uploadMergeData } },
    ],
  });
  const fixture = TestBed.createComponent(MergeComposeRecipients);
  const request = new GroupMessageRequest(1, true);
  // With a stop message present, consent takes both boxes instead of one.
  request.stopMessage.set('Reply STOP to opt out.');
  fixture.componentRef.setInput('groupMessage', request);
  const steps: string[] = [];
  fixture.componentInstance.onStep.subscribe((step) => steps.push(step));
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const loader = fixture.debugElement.query(({ componentInstance }) => componentInstance instanceof VlmFileLoader);
  // The answer is queued before the file is handed over, because the component asks for it as part
  // of that same event.
  const upload = async (answer: Promise<UploadedMergeData>) => {
    uploadMergeData.mockReturnValueOnce(answer);
    (loader.componentInstance as VlmFileLoader).handleFile(new File(['-'], 'sheet.csv'));
    await settled();
  };
  const tick = async () => {
    for (const box of page.querySelectorAll<HTMLElement>('[role="checkbox"]')) box.click();
    await fixture.whenStable();
  };
  // Emptying the list while returning it means that each call reports just the steps emitted since
  // the last look.
  const next = async () => {
    [...page.querySelectorAll('button')].find((button) => button.textContent.trim() === 'Next')!.click();
    await fixture.whenStable();
    return steps.splice(0);
  };

  // A good sheet alone is not enough: no step is emitted until the boxes are ticked.
  await upload(Promise.resolve(sheet('City', ['(907) 555-0001', '+1 907 555 0002'])));
  expect(await next()).toEqual([]);
  await tick();
  expect(await next()).toEqual(['message']);
  // Two numbers less one leaves 1. The plain digits match "(907) 555-0001" because the upload has
  // normalized it.
  request.excludedPhoneNumbers.set(['9075550001']);
  expect(request.totalRecipients()).toBe(1);

  // The second sheet holds the very number that was excluded from the first. A total of 1 proves
  // that the exclusion is gone; had it stayed, the total would be 0.
  await upload(Promise.resolve(sheet('Cost', ['9075550001'], [{ message: '907-555-0001: Cost', errorType: 2 }])));
  expect(steps.splice(0)).toEqual(['errors']);
  expect([request.mergeId(), request.totalRecipients(), page.querySelectorAll('[aria-checked="true"]').length]).toEqual(
    ['Cost', 1, 0],
  );

  // The old sheet is cleared before the request goes out, so a failure leaves no recipients to go
  // on with.
  await upload(Promise.reject(new Error('Offline')));
  expect([request.mergeId(), request.totalRecipients(), await next()]).toEqual([undefined, 0, []]);
});
