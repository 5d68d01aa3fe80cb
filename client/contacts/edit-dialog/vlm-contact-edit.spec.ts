/*
 * Drives the contact form through its page, as a user would, with the services around it replaced
 * by mocks. A test calls open, which draws the form and returns helpers that press, flip and type
 * by visible names and wait until the form has settled. Expectations then look at what reached the
 * API, what other parts were told, and what is on show. The mocks are shared by the tests, so
 * beforeEach resets those whose calls or answers would carry over.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import { ApiResponse } from '../../core/api/api-messages';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingService } from '../../messaging';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { sampleContact } from '../../testing/sample-contact';
import { TestSession } from '../../testing/test-session';
import type { ContactEditRequest } from '../contact-edit-request';
import { ContactService } from '../contact-service';
import { VlmContactEdit } from './vlm-contact-edit';

/**
 * Sample contacts start with this tag, while the next one is on offer in the tag menu but not yet
 * theirs.
 */
const recall = { id: 1, tagName: 'Recall', tagColor: '#e4610d', contrastColor: '#fff' };
const vip = { id: 2, tagName: 'VIP', tagColor: '#a10227', contrastColor: '#fff' };

/**
 * The changes are spread last, so a test can override the name, the number or the tags as well.
 */
const contact = (id: number, changes: Partial<ContactDetail> = {}) =>
  sampleContact({ id, displayName: `Contact ${id}`, phoneNumber: '2025550131', tags: [recall], ...changes });

describe('VlmContactEdit', () => {
  const api = {
    archiveContacts: vi.fn(),
    createContact: vi.fn(),
    deleteContact: vi.fn(),
    getContactDetail: vi.fn(),
    updateContact: vi.fn(),
  };
  const contactService = { contactAdded: vi.fn(), contactChanged: vi.fn(), contactDeleted: vi.fn() };
  const toasts = { showError: vi.fn(), showFailure: vi.fn(), showSuccess: vi.fn() };
  const questions = { confirmAction: vi.fn(), mainDialog2Info: vi.fn(), showDestructiveDialog: vi.fn() };
  const ask = vi.fn();
  const composeMessage = vi.fn();
  // Stands for the composer's news of a changed contact: a next() here makes the form read its
  // contact again.
  const selected$ = new Subject<unknown>();

  beforeEach(() => {
    // A reset drops answers as well as calls. A mock without an answer gives undefined, which the
    // form takes for a no from a question and for success from an awaited request.
    for (const mock of [api, contactService, toasts, questions].flatMap(Object.values)) mock.mockReset();
    // Deleting is confirmed unless a test says otherwise.
    ask.mockReset().mockResolvedValue(true);
    // Each read builds a new contact from the id asked for, so contact 5 is named "Contact 5"
    // until a test sets another answer.
    api.getContactDetail.mockImplementation(async (_locationId: number, id: number) => contact(id));
    // Two dashboards let a test make the other one current. The markup in the second name shows
    // whether it is escaped where it is put into a dialog.
    const phoneNumbers = [
      { id: 1, descriptionOrPhone: 'North' },
      { id: 2, descriptionOrPhone: 'South <b>' },
    ];
    TestBed.configureTestingModule({
      providers: [
        new TestSession({ phoneNumbers }).providers,
        { provide: ContactApiService, useValue: api },
        { provide: ContactService, useValue: contactService },
        { provide: DialogService, useValue: { ask } },
        {
          provide: LookupApiService,
          useValue: { getContactTags: async () => [recall, vip], getCustomFields: async () => [] },
        },
        { provide: MessagingService, useValue: { composeMessage } },
        { provide: StandardDialogService, useValue: questions },
        { provide: VlmNotificationService, useValue: toasts },
        {
          provide: ComposeMessageService,
          useValue: { subscribeSelectedContactChanged: (callback: () => void) => selected$.subscribe(callback) },
        },
      ],
    });
  });

  async function open(data: ContactEditRequest = { locationId: 2, contactId: 5 }) {
    const fixture = TestBed.createComponent(VlmContactEdit);
    // The input is required, so it has to be set before the form is first drawn.
    fixture.componentRef.setInput('data', data);
    const page = fixture.nativeElement as HTMLElement;
    // Only elements within the document can take the focus, which one of the tests looks at.
    document.body.append(page);
    const onCancel = vi.fn();
    fixture.componentInstance.onCancel.subscribe(onCancel);
    await fixture.whenStable();
    // What is folded is drawn when it opens.
    for (const header of page.querySelectorAll<HTMLElement>('.dropdown-expander__header')) header.click();
    await fixture.whenStable();
    // Finds a box by its aria-label or, without one, by the text of the element around it. A part
    // of the label is enough and the first match wins. It searches anew at each call, because a
    // redraw can replace the boxes.
    const boxOf = (name: string) =>
      [...page.querySelectorAll('input, textarea')]
        .map((box) => box as HTMLInputElement)
        .find((box) => (box.ariaLabel ?? box.parentElement!.textContent).includes(name))!;
    return {
      fixture,
      page,
      onCancel,
      press: async (text: string, within = '') => {
        // Reversed, so that of several buttons with the same text the last on the page is pressed.
        // Naming an element in within limits the search to what lies inside it.
        const buttons = [...page.querySelectorAll<HTMLElement>(`${within} button`)].reverse();
        // A title goes before the text, which is how a button with only an icon is found as
        // "Remove VIP". The match is exact, so "Add" does not press "Add Tags", and a missing
        // button fails the test here.
        buttons.find((button) => (button.title || button.textContent).trim() === text)!.click();
        await fixture.whenStable();
      },
      flip: async (name: string) => {
        boxOf(name).click();
        await fixture.whenStable();
      },
      type: async (name: string, text: string) => {
        boxOf(name).value = text;
        // Setting a value from code fires no event, so the form would not notice the text without
        // this one.
        boxOf(name).dispatchEvent(new Event('input'));
        await fixture.whenStable();
      },
      valueOf: (name: string) => boxOf(name).value,
    };
  }

  it('asks before it drops changes, and only then', async () => {
    const { onCancel, press, flip } = await open();
    // Presses Cancel and counts the questions and the closings: [0, 1] means closed without
    // asking, [1, 0] asked and stayed open, since the reset question mock answers undefined.
    // Clearing first makes each count stand for one press, and the form stays drawn after
    // onCancel, so it can be asked again.
    const asked = async () => {
      questions.showDestructiveDialog.mockClear();
      onCancel.mockClear();
      await press('Cancel');
      return [questions.showDestructiveDialog.mock.calls.length, onCancel.mock.calls.length];
    };
    expect(await asked()).toEqual([0, 1]);
    await flip('Suppressed');
    expect(await asked()).toEqual([1, 0]);
    // Flipped twice, the box is back at its stored value. What counts is the difference from the
    // stored contact, not that something was touched.
    await flip('Suppressed');
    expect(await asked()).toEqual([0, 1]);

    await press('Add Tags');
    await press('VIP');
    // The form has a Cancel of its own, so the press is limited to the selector. A tag picked
    // there but not added leaves the contact as it was.
    await press('Cancel', 'vlm-contact-tag-selector');
    expect(await asked()).toEqual([0, 1]);
    await press('Add Tags');
    await press('VIP');
    await press('Add');
    expect(await asked()).toEqual([1, 0]);
    // The tags went from Recall to Recall and VIP, and are Recall alone again, so nothing is left
    // to ask about.
    await press('Remove VIP');
    expect(await asked()).toEqual([0, 1]);
  });

  it('makes a contact of a number, then shows it without asking about changes', async () => {
    const { page, onCancel, press, type } = await open({ locationId: 2, addMode: true, addToGroup: { id: 9 } });
    // Six digits are too few, so the form has to complain without sending a request.
    await type('Phone Number', '202-555');
    await press('Create Contact');
    expect(page.textContent).toContain('Please enter a valid 10 or 11 digits phone number.');
    expect(api.createContact).not.toHaveBeenCalled();

    await type('Phone Number', '(202) 555-0131');
    const created = contact(7);
    api.createContact.mockResolvedValue({ contact: created, isExisting: false });
    await press('Create Contact');
    // The number goes out as it was typed, with the location of the request and the id of the
    // group to join.
    expect(api.createContact).toHaveBeenCalledExactlyOnceWith(2, '(202) 555-0131', 9);
    expect(contactService.contactAdded).toHaveBeenCalledExactlyOnceWith(created);
    expect(page.querySelector('h2')!.textContent).toBe('Contact 7');
    // The typed number no longer counts as a change once the form has left add mode, and the
    // created contact is stored as its own starting point.
    await press('Cancel');
    expect([questions.showDestructiveDialog.mock.calls.length, onCancel.mock.calls.length]).toEqual([0, 1]);
  });

  // The contact is in the list already, so without a group nothing about them has changed and
  // others need not hear of it.
  it.each([
    { addToGroup: { id: 9 }, told: 1 },
    { addToGroup: undefined, told: 0 },
  ])('tells of a contact who existed only when it has joined a group: $addToGroup', async ({ addToGroup, told }) => {
    const { press, type } = await open({ locationId: 2, addMode: true, addToGroup });
    await type('Phone Number', '(202) 555-0131');
    api.createContact.mockResolvedValue({ contact: contact(7), isExisting: true });
    await press('Create Contact');
    expect(contactService.contactChanged).toHaveBeenCalledTimes(told);
    // What is typed next renames nobody.
    expect(document.activeElement!.textContent).toBe('Contact 7');
  });

  it('tells of a new contact also when its form was closed before the answer', async () => {
    const { fixture, press, type } = await open({ locationId: 2, addMode: true });
    await type('Phone Number', '(202) 555-0131');
    // Gives the variable a type and a value before the promise hands over its resolve function,
    // which lets the test answer when it chooses.
    let answerLate = (_created: object): void => undefined;
    api.createContact.mockReturnValue(new Promise((resolve) => (answerLate = resolve)));
    await press('Create Contact');
    // The request is under way by now, so the answer below arrives at a form that no longer
    // exists.
    fixture.destroy();
    const created = contact(7);
    answerLate({ contact: created, isExisting: false });
    // The answer passes through several promises after it is given, so the call is polled for
    // instead of expected at once.
    await vi.waitFor(() => expect(contactService.contactAdded).toHaveBeenCalledExactlyOnceWith(created));
    expect(toasts.showSuccess).toHaveBeenCalledOnce();
  });

  it('writes to the contact from its own dashboard, whichever is current by then', async () => {
    const permissionsService = TestBed.inject(PermissionsService);
    const { press } = await open();
    // The form was opened for dashboard 2, and now the user is in dashboard 1.
    await permissionsService.setCurrentLocationId(1);
    // Checked inside the mock, because the current dashboard has to be right at the moment the
    // composer is called, not just some time later.
    composeMessage.mockImplementation(() => expect(permissionsService.currentLocation?.id).toBe(2));
    await press('Send Message');
    expect(composeMessage).toHaveBeenCalledExactlyOnceWith({ contactId: 5, phoneNumber: '2025550131' });

    // Its user has lost that one.
    await permissionsService.setCurrentLocationId(1);
    // Without dashboard 2 to switch to, the second press must not write from dashboard 1, so the
    // count stays at one.
    vi.spyOn(permissionsService, 'getLocationById').mockReturnValue(undefined);
    await press('Send Message');
    expect(composeMessage).toHaveBeenCalledOnce();
  });

  it('tells others what it saved, and keeps the changes when saving fails', async () => {
    const { onCancel, press, flip } = await open();
    await flip('Active');
    const failure = new Error('Offline');
    // Only the first save fails. The second finds the plain mock again and succeeds.
    api.updateContact.mockRejectedValueOnce(failure);
    await press('Save Contact');
    expect(toasts.showFailure).toHaveBeenCalledWith('Error with updating this contact.', failure);
    expect(contactService.contactChanged).not.toHaveBeenCalled();

    const saved = expect.objectContaining({ id: 5, isActive: false });
    // The box is not flipped a second time, so isActive: false in this request shows that the
    // change outlived the failure.
    await press('Save Contact');
    expect(api.updateContact).toHaveBeenLastCalledWith(2, saved);
    expect(contactService.contactChanged).toHaveBeenCalledWith(saved);
    // After the save the form and the stored contact agree, so closing asks nothing.
    await press('Cancel');
    expect([questions.showDestructiveDialog.mock.calls.length, onCancel.mock.calls.length]).toEqual([0, 1]);
  });

  it('shows the contact asked for last, without what was changed of the one before', async () => {
    const { fixture, page, type, valueOf } = await open();
    await type('Display Name', 'Dana');
    let answerLate = (_contact: ContactDetail): void => undefined;
    // Holds back the answer for contact 6 alone, while the reads after it are answered at once.
    api.getContactDetail.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
    fixture.componentRef.setInput('data', { locationId: 2, contactId: 6 });
    fixture.detectChanges();
    // While contact 6 is loading, the heading is neutral and there are no boxes, so nobody can
    // type into the fields of contact 5.
    expect([page.querySelector('h2')!.textContent, page.querySelector('input')]).toEqual(['Contact', null]);
    fixture.componentRef.setInput('data', { locationId: 2, contactId: 5 });
    fixture.detectChanges();
    // The form has gone back to contact 5 by now, so this late answer must not replace it. "Dana"
    // is gone too, since it belonged to the showing before.
    answerLate(contact(6));
    await fixture.whenStable();
    expect([page.querySelector('h2')!.textContent, valueOf('Display Name')]).toEqual(['Contact 5', 'Contact 5']);
  });

  it('takes in what the composer has stored, under the changes that are not saved yet', async () => {
    // Two custom fields, so that one can be changed in the form and the other in the store.
    const fields = (insurance: string, dentist: string) => [
      { id: 1, fieldLabel: 'Insurance', fieldValue: insurance },
      { id: 2, fieldLabel: 'Dentist', fieldValue: dentist },
    ];
    // The contact as first opened, with both fields empty and the Recall tag.
    api.getContactDetail.mockResolvedValueOnce(contact(5, { customFields: fields('', '') }));
    const { fixture, press, type, valueOf } = await open();
    await type('Display Name', 'Dana');
    await type('Dentist', 'Dr. Ito');
    await press('Remove Recall');

    // The read set off by the composer's news fails, which leaves the form without a known latest
    // state.
    api.getContactDetail.mockRejectedValueOnce(new Error('Offline'));
    selected$.next({});
    await fixture.whenStable();
    // What is on show may be older than what is stored.
    await press('Save Contact');
    expect(api.updateContact).not.toHaveBeenCalled();

    // Meanwhile the store has gained a first name, an insurance and the VIP tag, none of which the
    // user has touched.
    const latest = contact(5, { firstName: 'Danielle', customFields: fields('Delta', ''), tags: [recall, vip] });
    // Answers more than once, because the retry reads the contact and saving reads it again.
    api.getContactDetail.mockResolvedValue(latest);
    await press('Try again');
    await vi.waitFor(() => expect(valueOf('First Name')).toBe('Danielle'));
    await press('Save Contact');
    // Fields and tags are merged one by one: "Delta" comes from the store and "Dr. Ito" from the
    // form. Recall and VIP are stored, the user took away Recall, so VIP is left.
    expect(api.updateContact.mock.lastCall![1]).toMatchObject({
      displayName: 'Dana',
      firstName: 'Danielle',
      customFields: fields('Delta', 'Dr. Ito'),
      tags: [vip],
    });
  });

  it('leaves a contact out of a group that they have left, and suppressed, when a note is saved', async () => {
    const groups = [{ id: 9, name: 'SMILE' }];
    // Only the opening read has the group. From then on the store says that the contact has left
    // it and is suppressed.
    api.getContactDetail.mockResolvedValueOnce(contact(5, { groups }));
    const { type, press, page } = await open();
    api.getContactDetail.mockResolvedValue(contact(5, { isSuppressed: true }));
    await type('Notes', 'Likes mornings');
    await press('Save Contact');
    // The user changed nothing but the note, so the rest has to come from the latest read. Sending
    // the contact as it was opened would put them back into the group and lift the suppression.
    const stored = expect.objectContaining({ notes: 'Likes mornings', groups: [], isSuppressed: true });
    expect(api.updateContact).toHaveBeenCalledExactlyOnceWith(2, stored);
    expect(contactService.contactChanged).toHaveBeenCalledWith(stored);
    expect(page.textContent).not.toContain('SMILE');
  });

  it('deletes the contact from its own dashboard', async () => {
    const { onCancel, press } = await open();
    await press('Delete');
    // The second argument of ask is the data of the dialog, with the name of the dashboard as
    // plain text.
    expect(ask.mock.lastCall![1]).toEqual({ contactName: 'Contact 5', dashboardName: 'South <b>', messagesNumber: 0 });
    expect(api.deleteContact).toHaveBeenCalledExactlyOnceWith(5);
    expect(contactService.contactDeleted).toHaveBeenCalledExactlyOnceWith(5);
    // This dialog takes its content as markup, so the name must be escaped between the bold tags.
    expect(questions.mainDialog2Info.mock.lastCall![0].content).toContain('<b>South &lt;b&gt;</b>');
    expect(onCancel).toHaveBeenCalledOnce();
  });

  it('archives a contact that cannot be deleted, and leaves the other changes to be saved', async () => {
    const { onCancel, press, type, valueOf } = await open();
    await type('Display Name', 'Dana');
    // Status 400 is the refusal that leads to the offer to archive. Other failures do not.
    api.deleteContact.mockRejectedValue(new ApiResponse(400));
    questions.confirmAction.mockResolvedValue(true);
    await press('Delete');
    expect(api.archiveContacts).toHaveBeenCalledExactlyOnceWith(2, [5]);
    // Others are told of the stored contact, made inactive. The name "Dana" is not saved yet, so
    // it stays out of the news and only in the form.
    const archived = { id: 5, displayName: 'Contact 5', isActive: false };
    expect(contactService.contactChanged).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(archived));
    expect(valueOf('Display Name')).toBe('Dana');

    // With the old name back, the form matches the stored contact, so Cancel asks nothing. It
    // would ask if archiving had changed isActive on one side only.
    await type('Display Name', 'Contact 5');
    await press('Cancel');
    expect([questions.showDestructiveDialog.mock.calls.length, onCancel.mock.calls.length]).toEqual([0, 1]);
  });
});
