/*
 * Runs the merge field services inside a small composer with chips, a submit button and dialogs,
 * while contact requests and the list of custom fields are mocked. A request for a contact is
 * parked in `waiting` until a test answers or fails it, so the tests decide in which order answers
 * arrive. Time is faked, so whatever is asynchronous shows after `settle`. The setup chooses
 * dashboard 1 and contact 1, which leaves one request for that contact open at the start of a
 * test.
 */
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmDialogHost } from '../../kit/dialogs/vlm-dialog-host';
import { VlmTagifyDirective } from '../../kit/inputs/tagify/vlm-tagify';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import type { Location } from '../../session/permissions/permissions';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeTags } from '../bus/compose-records';
import { composerProviders } from '../composer-providers';
import { provoked } from '../../testing/provoked';
import { sampleContact } from '../../testing/sample-contact';
import { TestSession } from '../../testing/test-session';
import { VlmComposeSubmit } from './directives/vlm-compose-submit';
import { MergeFieldMissingBehavior } from './merge-field-item';
import { MergeFieldsService } from './merge-fields-service';
import { UserMergeFieldsService } from './user-merge-fields-service';

const first = '$[MF_static.firstName]';
const last = '$[MF_static.lastName]';
const insurance = '$[MF_7]';
const myName = '$[UMF_static.userLastName]';

@Component({
  selector: 'vlm-screen',
  imports: [FormsModule, VlmButton2, VlmComposeSubmit, VlmDialogHost, VlmTagifyDirective],
  providers: composerProviders,
  template: `
    <textarea vlmTagify [(ngModel)]="text"></textarea>
    <vlm-button2 vlmComposeSubmit (onClick)="sent.push(read())">{{ caption() }}</vlm-button2>
    <div vlmDialogHost></div>
  `,
})
class Screen {
  readonly text = signal('');
  readonly caption = signal('Send');
  readonly sent: string[] = [];
  readonly bus = inject(ComposeMessageService);
  readonly mergeFieldsService = inject(MergeFieldsService);
  readonly userMergeFieldsService = inject(UserMergeFieldsService);

  /**
   * With this on, `read` gives values instead of tokens, and the editor opens only once a
   * recipient is chosen. The user's fields are not switched, so their tokens stay in the text.
   */
  constructor() {
    this.mergeFieldsService.transformMergeFields = true;
  }

  read(): string {
    return this.userMergeFieldsService.transformResultString(
      this.mergeFieldsService.transformResultString(this.text()),
    );
  }
}

describe('the merge fields of a message', () => {
  let screen: Screen;
  let page: HTMLElement;
  const getCustomFields = vi.fn();
  const updateContact = vi.fn();
  /** Requests for contacts that wait for their answer. */
  let waiting: { id: number; answer: (detail: Partial<ContactDetail>) => void; fail: () => void }[];

  const settle = () => vi.advanceTimersByTimeAsync(1000);
  const chips = () => [...page.querySelectorAll('.vlm-chip-tagify')].map((chip) => chip.textContent);
  const button = () => page.querySelector('button')!;
  const dialog = () => document.querySelector('[role=dialog]');
  // Awkward on purpose: `$&` has a meaning in replacement strings, and the value of field 7 is
  // itself a token. Both must come out literally, which holds because the values come from a
  // replacer function and inserted text is not searched again.
  const dana = { firstName: 'Dana', lastName: '$&', customFields: [{ id: 7, fieldLabel: '', fieldValue: first }] };

  async function answer(id: number, detail: Partial<ContactDetail>) {
    // Takes the oldest open request of that contact; a later one for the same contact stays for
    // the next call.
    const { answer } = waiting.splice(
      waiting.findIndex((request) => request.id === id),
      1,
    )[0];
    // Saving writes the typed values into the detail it was given, so a shared sample such as
    // `dana` has to be cloned.
    answer(sampleContact({ id, ...structuredClone(detail) }));
    await settle();
  }

  async function write(text: string) {
    screen.text.set(text);
    await settle();
  }

  async function fill(value: string) {
    const box = dialog()!.querySelector('input')!;
    box.value = value;
    box.dispatchEvent(new Event('input'));
    await settle();
    // The last button of the dialog is the one that submits.
    [...dialog()!.querySelectorAll('button')].at(-1)!.click();
    await settle();
  }

  // On a busy machine the first loading takes longer than a test may.
  beforeAll(() => import('./editors/merge-fields-editor-dialog'), 60_000);

  beforeEach(async () => {
    vi.useFakeTimers();
    waiting = [];
    updateContact.mockReset().mockResolvedValue(undefined);
    getCustomFields.mockReset().mockResolvedValue([{ id: 7, fieldName: 'Insurance', sortIndex: 1 }]);
    // Nothing settles by itself here: a test that forgets to answer sees the fields as still
    // loading.
    const getContactDetail = (_: number, id: number) =>
      new Promise<Partial<ContactDetail>>((answer, fail) =>
        waiting.push({ id, answer, fail: () => fail(new Error('Offline')) }),
      );
    TestBed.configureTestingModule({
      providers: [
        new TestSession({ firstName: 'Mia', lastName: '', userName: '' }).providers,
        { provide: ContactApiService, useValue: { getContactDetail, updateContact } },
        { provide: LookupCacheService, useValue: { getCustomFields } },
      ],
    });
    const fixture = TestBed.createComponent(Screen);
    screen = fixture.componentInstance;
    page = fixture.nativeElement as HTMLElement;
    document.body.append(page);
    // The dashboard comes first, since a contact is read with the dashboard's id.
    screen.bus.setDashboard({ id: 1 } as Location);
    screen.bus.selectedContactChanged({ contactId: 1, phoneNumber: '1' });
    await settle();
  });

  afterEach(() => vi.useRealTimers());

  it('take the values of the new contact or none, and ignore a late answer of the former one', async () => {
    await write(`${first} ${last} ${insurance}`);
    await answer(1, dana);
    expect(screen.read()).toBe(`Dana $& ${first}`);

    screen.bus.selectedContactChanged({ contactId: 2, phoneNumber: '2' });
    // No `settle` before this: the former contact's values must be gone synchronously, leaving the
    // field names as labels.
    expect([screen.read(), chips()]).toEqual([
      'First Name Last Name Insurance',
      ['First Name', 'Last Name', 'Insurance'],
    ]);
    screen.bus.selectedContactChanged({ contactId: 3, phoneNumber: '3' });
    await answer(3, { firstName: 'Luis' });
    // Contact 3 was requested after contact 2, so this answer no longer belongs to the latest
    // request and is dropped.
    await answer(2, dana);
    expect(chips()).toEqual(['Luis', 'Last Name', 'Insurance']);

    screen.bus.selectedContactChanged({ contactId: 1, phoneNumber: '1' });
    await answer(1, dana);
    expect(button().textContent.trim()).toBe('Send');
    screen.bus.selectedContactChanged({ contactId: 1, phoneNumber: '1' });
    // A bare number has no record to read, but its key differs from contact 1, so the values are
    // forgotten and the request still open for contact 1 loses its effect.
    screen.bus.selectedContactChanged({ phoneNumber: '4' });
    await answer(1, dana);
    expect([screen.read(), button().textContent.trim()]).toEqual(['First Name Last Name Insurance', 'Update Fields']);
  });

  it('hold back a message from a template or a draft until each of them has a value', async () => {
    await write(`Hi ${first}`);
    button().click();
    button().click();
    await settle();
    // Nobody is asked for what is on its way.
    expect([screen.sent, dialog()]).toEqual([[], null]);
    await answer(1, { lastName: 'Okafor' });
    expect([screen.sent, button().textContent.trim()]).toEqual([[], 'Update Fields']);
    // Changed while the button shows “Update Fields”, to prove that the current caption returns
    // afterwards, not the one from before.
    screen.caption.set('Schedule');

    await fill('');
    expect(dialog()!.textContent).toContain('Required field');
    await fill('Dana');
    // Saving first reads the record afresh and changes only the typed fields in it, which is why
    // there is a request to answer and why `Okafor` survives in the update.
    await answer(1, { lastName: 'Okafor', customFields: [] });
    expect(updateContact.mock.lastCall).toMatchObject([1, { id: 1, firstName: 'Dana', lastName: 'Okafor' }]);
    expect(button().textContent.trim()).toBe('Schedule');
    // The saved contact is announced again and read once more, but sending does not wait for that:
    // the typed value leaves nothing missing. Two clicks still send one message.
    button().click();
    button().click();
    await settle();
    expect(screen.sent).toEqual(['Hi Dana']);
  });

  it('keep what was typed for this message and its contact, also when it cannot be saved', async () => {
    provoked('Offline');
    await answer(1, {});
    await write(last);
    button().click();
    await settle();
    await fill('Okafor');
    // This is the read that precedes saving. Its failure is reported, and the value is then
    // applied to the message alone.
    waiting.pop()!.fail();
    await settle();
    expect([chips(), document.body.textContent]).toEqual([['Okafor'], expect.stringContaining('Error Saving Contact')]);

    getCustomFields.mockResolvedValue([]);
    // A different list makes the tags anew; the typed value is kept by field id and outlives that.
    await screen.mergeFieldsService.loadCustomFields();
    screen.bus.selectedContactChanged({ contactId: 1, phoneNumber: '1' });
    await answer(1, { firstName: 'Dana' });
    expect(chips()).toEqual(['Okafor']);
    screen.bus.selectedContactChanged({ contactId: 2, phoneNumber: '2' });
    expect(chips()).toEqual(['Last Name']);
    // Returning to contact 1 does not bring the typed value back: it was dropped on leaving.
    screen.bus.selectedContactChanged({ contactId: 1, phoneNumber: '1' });
    expect(chips()).toEqual(['Last Name']);
  });

  it('are read again before anybody is asked for what may be on record', async () => {
    provoked('Offline');
    await write(first);
    waiting.pop()!.fail();
    await settle();
    button().click();
    await settle();
    expect(dialog()).toBeNull();
    // The click led to a second read instead of a dialog. It finds the value, but the message is
    // not sent by itself; the user has to click again.
    await answer(1, dana);
    expect([chips(), screen.sent, button().textContent.trim()]).toEqual([['Dana'], [], 'Send']);
  });

  it('are asked for only while their contact is the chosen one', async () => {
    await answer(1, {});
    await write(first);
    button().click();
    await settle();
    expect(dialog()).not.toBeNull();
    screen.bus.selectedContactChanged({ contactId: 2, phoneNumber: '2' });
    await settle();
    expect(dialog()).toBeNull();
  });

  it('are announced once for each dashboard, also when its own fields cannot be had', async () => {
    const announced: string[] = [];
    const names = ({ type, tags }: ComposeTags) =>
      type === 'mergeField' && announced.push(tags.map(({ text }) => text).join());
    screen.bus.subscribeTagsLoaded(names);
    announced.length = 0;
    // The same list again, so there must be no second announcement.
    await screen.mergeFieldsService.loadCustomFields();
    expect(announced).toEqual([]);

    let answerLate = (_: unknown): void => undefined;
    getCustomFields.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
    screen.bus.setDashboard({ id: 2 } as Location);
    // Each one-time answer is used up by the next dashboard change, so the order of these four
    // lines matters: dashboard 2 gets the late list, dashboard 3 the failure.
    getCustomFields.mockRejectedValueOnce(new Error('Offline'));
    screen.bus.setDashboard({ id: 3 } as Location);
    await settle();
    answerLate([{ id: 8, fieldName: 'Elsewhere', sortIndex: 1 }]);
    await settle();
    expect(announced).toEqual(['Display Name,First Name,Last Name']);

    await write(insurance);
    // The array is evaluated from left to right: the chips are read before the check. The check
    // then loads the list again, and the token turns into a field that lacks a value.
    expect([chips(), (await screen.bus.messageCheckValidation({ source: 'submit' })).isValid]).toEqual([[], false]);
    expect(chips()).toEqual(['Insurance']);
  });

  it('need no value of the user while their tokens are sent', async () => {
    await write(myName);
    const check = async () => (await screen.bus.messageCheckValidation({ source: 'mergeFields' })).isValid;
    await answer(1, {});
    expect([await check(), chips(), screen.read()]).toEqual([true, ['My Last Name'], myName]);
    // The session's user has an empty last name, which counts as missing as soon as values replace
    // the tokens.
    screen.userMergeFieldsService.setTransformMode(true);
    expect(await check()).toBe(false);
  });

  it.each([
    [MergeFieldMissingBehavior.ReplacementText, 'Last Name / “friend”'],
    [MergeFieldMissingBehavior.Skip, 'Last Name / “#”'],
    [MergeFieldMissingBehavior.ExcludeContacts, 'Last Name'],
  ])('tell what happens to those without a value (%s)', async (missingBehavior, label) => {
    await write(last);
    await answer(1, {});
    const [origin] = screen.mergeFieldsService.selectedMergeFields();
    const fields = [{ origin, field: { id: 'static.lastName' }, missingBehavior, replacementText: 'friend' }];
    // The contact id has to match the chosen contact, or the decision would be ignored. A missing
    // behavior without a value is enough to clear the alert and let the message pass.
    await screen.mergeFieldsService.finishMergeField({ fields, contactId: 1 }, false);
    expect(chips()).toEqual([label]);
    expect(page.querySelector('.vlm-chip__alert')).toBeNull();
    expect(await screen.bus.messageCheckValidation({ source: 'submit' })).toMatchObject({ isValid: true });
  });
});
