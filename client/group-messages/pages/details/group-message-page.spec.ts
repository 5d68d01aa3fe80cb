/*
 * Tests the page of one group message as its user meets it: through the text on show and the
 * buttons pressed. `open` builds the page with a stubbed API, dialogs and notices, and waits for
 * message 7; each test then steers the address or the stubbed answers. Covered are late answers,
 * cancelling, tracked links, and writing to recipients. Answers arrive asynchronously, so most
 * expectations are retried until they hold.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import type { ContactDetail } from '../../../business/contacts/contact-detail';
import type { GroupMessageDetails } from '../../../business/group-messages/group-message-records';
import { GroupMessagesService } from '../../../composer/group-messages/group-messages-service';
import { ContactService } from '../../../contacts';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { settled } from '../../../testing/settled';
import { TestSession } from '../../../testing/test-session';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { GroupMessagePageComponent } from './group-message-page';

/**
 * The first address has one click and the second two, which lets the tests tell singular from
 * plural. The second isn't a web address and must be shown as text only.
 */
const urls = ['https://harbor.example/a', 'javascript:alert(1)'].map((url, i) => ({
  url,
  clicks: Array.from({ length: i + 1 }, () => ({})),
  uniqueClicks: 1,
  clickRate: 33.4,
}));

/**
 * Only the fields these tests need are filled in; the cast hides that the others are undefined.
 */
function details(id: number): GroupMessageDetails {
  const rest = { messagesDelivered: 1, messageClickThrough: { messageId: id, urls } };
  return { id, locationId: 1, messageText: `Message ${id}`, ...rest } as GroupMessageDetails;
}

const recipient = {
  id: 5,
  customerDetailsId: 50,
  phoneNumber: '2025550101',
  recipientFriendlyName: 'Dana',
  isSent: true,
};

/**
 * Each call makes fresh stubs, so answers queued in one test don't reach another. The confirming
 * dialog always agrees.
 */
async function open() {
  const api = {
    getGroupMessageDetails: vi.fn(async (id: number) => details(id)),
    getGroupMessageItems: vi.fn(async (..._: unknown[]) => ({ data: [recipient], totalCount: 1 })),
    cancelGroupMessage: vi.fn(),
  };
  const toasts = { showFailure: vi.fn() };
  const composeGroupMessage = vi.fn();
  // Stands for the address; a new value moves the open page to another message without building it
  // again.
  const params = new BehaviorSubject({ id: '7' });
  TestBed.configureTestingModule({
    providers: [
      new TestSession().providers,
      { provide: ActivatedRoute, useValue: { params } },
      { provide: GroupMessagesApiService, useValue: api },
      { provide: GroupMessagesService, useValue: { composeGroupMessage } },
      { provide: StandardDialogService, useValue: { showDestructiveDialog: async () => true } },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const fixture = TestBed.createComponent(GroupMessagePageComponent);
  const page = fixture.nativeElement as HTMLElement;
  // `press` searches the whole document, so the page has to be part of it.
  document.body.append(page);
  const text = () => page.textContent.replace(/\s+/g, ' ');
  await vi.waitFor(() => expect(text()).toContain('Message 7'));
  return {
    api,
    toasts,
    composeGroupMessage,
    params,
    page,
    text,
    /** Presses a button as soon as it is there, in a menu, too. */
    press: (name: string) =>
      vi.waitFor(() => {
        // Looks afresh on each try. While no button's label or text starts with the name, `find`
        // gives undefined, the click throws, and `waitFor` tries again. If several match, the
        // first in the document is pressed.
        const buttons = [...document.querySelectorAll('button')];
        buttons
          .find((each) => [each.ariaLabel, each.textContent.trim()].some((label) => label?.startsWith(name)))!
          .click();
      }),
  };
}

it('shows the message of the address alone, whichever answer comes last', async () => {
  const { api, params, text } = await open();
  let answerLate!: (message: GroupMessageDetails) => void;
  // Holds back the next answer only, the one for message 8; message 9 is answered by the usual
  // stub.
  api.getGroupMessageDetails.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  params.next({ id: '8' });
  await vi.waitFor(() => expect(text()).not.toContain('Message 7'));
  params.next({ id: '9' });
  await vi.waitFor(() => expect(text()).toContain('Message 9'));
  answerLate(details(8));
  // Gives the late answer time to do harm. Without this wait the last check would pass before the
  // page had seen it.
  await settled();
  expect(text()).toContain('Message 9');
});

it('shows at once that a message was cancelled, but not when that has failed', async () => {
  const { api, toasts, press, text } = await open();
  // The first attempt fails and the second succeeds, so one test covers both outcomes.
  api.cancelGroupMessage.mockRejectedValueOnce('Busy').mockResolvedValueOnce(undefined);
  await press('Message actions');
  await press('Cancel Message');
  await vi.waitFor(() => expect(toasts.showFailure).toHaveBeenCalledWith(expect.any(String), 'Busy'));
  // Checked after the failure notice, when a page that had marked the message too early would
  // still show it.
  expect(text()).not.toContain('was cancelled at');
  await press('Message actions');
  await press('Cancel Message');
  await vi.waitFor(() => expect(text()).toContain('This message was cancelled at'));
});

it('opens only web addresses of the tracked links, and counts their clicks', async () => {
  const { page, press, text } = await open();
  await press('Link Tracking');
  await vi.waitFor(() => expect(text()).toContain('2. ORIGINAL LINK javascript:alert(1)'));
  // Just one link for two tracked addresses: the other one was found as plain text above.
  expect([...page.querySelectorAll<HTMLAnchorElement>('vlm-link-tracking a')].map(({ href }) => href)).toEqual([
    'https://harbor.example/a',
  ]);
  // The click rate of 33.4 is shown as 33%, and a count of one takes the singular in every label.
  expect(text()).toContain('Total Click1Unique Click1Click Rate*33%*based on 1 delivered message2.');
  expect(text()).toContain('Total Clicks2');
});

it('writes to those who have answered, and names them as they were saved last', async () => {
  const { api, composeGroupMessage, press, text } = await open();
  await press('Recipients');
  await vi.waitFor(() => expect(text()).toContain('Dana'));
  // Has no contact ID, so the row can be matched by its phone number and location only. The empty
  // last name must leave no trace, and the inactive contact is marked as archived.
  const saved = { locationId: 1, phoneNumber: recipient.phoneNumber, firstName: 'Noa', lastName: '', isActive: false };
  TestBed.inject(ContactService).contactChanged(saved as ContactDetail);
  await vi.waitFor(() => expect(text()).toContain('NoaArchived'));

  await press('Message recipients');
  await press('Message contacts who responded');
  // The name is the one the API gave, not the saved one: recipients are fetched anew for the
  // message, while the saved name was put only into the rows on show.
  const recipients = [{ customerId: 50, phoneNumber: recipient.phoneNumber, friendlyName: 'Dana' }];
  await vi.waitFor(() => expect(composeGroupMessage).toHaveBeenCalledExactlyOnceWith({ locationId: 1, recipients }));
  // As with the excluded recipients, page 1 with a size of 0 asks for the whole list, in the order
  // on show.
  expect(api.getGroupMessageItems).toHaveBeenLastCalledWith(7, 1, 0, 'sentDate', 'asc', 1);
});
