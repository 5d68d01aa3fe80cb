import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DialogBase } from '../kit/dialogs/dialog-base';
import { DialogService } from '../kit/dialogs/dialog-service';
import { VlmDialogHost } from '../kit/dialogs/vlm-dialog-host';
import { ServerEventsService } from '../session/events/server-events-service';
import { silentHub } from '../testing/silent-hub';
import { settled } from '../testing/settled';
import { TestSession } from '../testing/test-session';
import { PortalComponent } from './portal';

const save = vi.fn();

/** Saved when it is left. */
@Component({ selector: 'vlm-note', template: '<input (blur)="save()" />' })
class Note extends DialogBase {
  protected readonly save = save;
}

@Component({ selector: 'vlm-late', template: 'Late' })
class Late extends DialogBase {}

@Component({ imports: [PortalComponent, VlmDialogHost], template: '<ng-container vlmDialogHost /><vlm-portal />' })
class Client {}

it('covers an open dialog while the account is locked, and gives it back as it was', async () => {
  const session = new TestSession();
  const events = { provide: ServerEventsService, useValue: { subscribeOnAccountLocked: () => undefined } };
  TestBed.configureTestingModule({ providers: [session.providers, silentHub, events] });
  const fixture = TestBed.createComponent(Client);
  const top = () => [...document.querySelectorAll('.vlm-modal--open')].at(-1);
  await fixture.whenStable();
  const dialogs = TestBed.inject(DialogService);
  void dialogs.ask(Note);
  const input = top()!.querySelector('input')!;
  input.focus();

  session.setLock(2);
  await vi.waitFor(() => expect(top()?.textContent).toContain('Your account is temporarily locked'));
  await settled();
  document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  void dialogs.ask(Late);
  await fixture.whenStable();
  expect(top()?.textContent).toContain('Your account is temporarily locked');
  expect(save).not.toHaveBeenCalled();

  session.setLock();
  await vi.waitFor(() => expect(top()?.contains(input)).toBe(true));
  expect(document.activeElement).toBe(input);
  input.blur();
  expect(save).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(top()?.textContent).toBe('Late'));

  session.setLock(2);
  await vi.waitFor(() => expect(top()?.textContent).toContain('Your account is temporarily locked'));
  dialogs.closeAll();
  expect(top()?.textContent).toContain('Your account is temporarily locked');
  await fixture.whenStable();
  session.setLock();
  await vi.waitFor(() => expect(document.querySelector('vlm-lock-cover')).toBeNull());
});
