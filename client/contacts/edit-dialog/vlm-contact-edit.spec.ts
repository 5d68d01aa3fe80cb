import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import { ContactDetail } from '../../business/contacts/contact-detail';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import { TestSession } from '../../testing/test-session';
import { ContactService } from '../contact-service';
import { VlmContactEdit } from './vlm-contact-edit';

describe('VlmContactEdit', () => {
  const api = { getContactDetail: vi.fn(), updateContact: vi.fn() };
  const contactService = { contactChanged: vi.fn() };
  const toasts = { showFailure: vi.fn(), showSuccess: vi.fn() };
  const dialogs = { showDestructiveDialog: vi.fn() };
  const selected$ = new Subject<unknown>();

  beforeEach(() => {
    for (const mock of [api, contactService, toasts, dialogs].flatMap(Object.values)) mock.mockReset();
    api.getContactDetail.mockImplementation(async (_locationId: number, id: number) =>
      Object.assign(new ContactDetail(), { id, displayName: `Contact ${id}`, phoneNumber: '2025550131' }),
    );
    TestBed.configureTestingModule({
      providers: [
        new TestSession().providers,
        { provide: ContactApiService, useValue: api },
        { provide: ContactService, useValue: contactService },
        { provide: VlmNotificationService, useValue: toasts },
        { provide: StandardDialogService, useValue: dialogs },
        {
          provide: ComposeMessageService,
          useValue: { subscribeSelectedContactChanged: (callback: () => void) => selected$.subscribe(callback) },
        },
      ],
    });
  });

  async function open() {
    const fixture = TestBed.createComponent(VlmContactEdit);
    fixture.componentRef.setInput('data', { locationId: 1, contactId: 5 });
    const page = fixture.nativeElement as HTMLElement;
    const onCancel = vi.fn();
    fixture.componentInstance.onCancel.subscribe(onCancel);
    await fixture.whenStable();
    const press = async (text: string) => {
      [...page.querySelectorAll('button')].find((button) => button.textContent.trim() === text)!.click();
      await fixture.whenStable();
    };
    const flip = async (name: string) => {
      const boxes = [...page.querySelectorAll<HTMLInputElement>('input[role="switch"]')];
      boxes.find((box) => (box.ariaLabel ?? box.parentElement!.textContent).includes(name))!.click();
      await fixture.whenStable();
    };
    return { onCancel, press, flip };
  }

  it('asks before it drops changes, and only then', async () => {
    const { onCancel, press, flip } = await open();
    await flip('Suppressed');
    await press('Cancel');
    expect([dialogs.showDestructiveDialog.mock.calls.length, onCancel.mock.calls.length]).toEqual([1, 0]);
    await flip('Suppressed');
    await press('Cancel');
    expect([dialogs.showDestructiveDialog.mock.calls.length, onCancel.mock.calls.length]).toEqual([1, 1]);

    api.getContactDetail.mockRejectedValueOnce(new Error('Offline'));
    const failed = await open();
    await failed.press('Cancel');
    expect([dialogs.showDestructiveDialog.mock.calls.length, failed.onCancel.mock.calls.length]).toEqual([1, 1]);
  });

  it('tells others what it saved, and keeps the changes when saving fails', async () => {
    const { onCancel, press, flip } = await open();
    await flip('Active');
    const failure = new Error('Offline');
    api.updateContact.mockRejectedValueOnce(failure);
    await press('Save');
    expect(toasts.showFailure).toHaveBeenCalledWith('Error with updating this contact.', failure);
    expect(contactService.contactChanged).not.toHaveBeenCalled();

    await press('Save');
    expect(api.updateContact).toHaveBeenLastCalledWith(1, expect.objectContaining({ id: 5, isActive: false }));
    expect(contactService.contactChanged).toHaveBeenCalledWith(expect.objectContaining({ id: 5, isActive: false }));
    await press('Cancel');
    expect([dialogs.showDestructiveDialog.mock.calls.length, onCancel.mock.calls.length]).toEqual([0, 1]);
  });

  it('shows the contact asked for last, and follows what the composer changes of it', async () => {
    let answerFirst = (_contact: ContactDetail): void => undefined;
    api.getContactDetail.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
    const fixture = TestBed.createComponent(VlmContactEdit);
    const title = () => (fixture.nativeElement as HTMLElement).querySelector('h2')!.textContent;
    fixture.componentRef.setInput('data', { locationId: 1, contactId: 5 });
    fixture.detectChanges();
    fixture.componentRef.setInput('data', { locationId: 1, contactId: 6 });
    fixture.detectChanges();
    answerFirst(Object.assign(new ContactDetail(), { id: 5, displayName: 'Contact 5' }));
    await fixture.whenStable();
    expect(title()).toBe('Contact 6');

    api.getContactDetail.mockResolvedValueOnce(Object.assign(new ContactDetail(), { id: 6, displayName: 'Dana' }));
    selected$.next({});
    await fixture.whenStable();
    expect(title()).toBe('Dana');
  });
});
