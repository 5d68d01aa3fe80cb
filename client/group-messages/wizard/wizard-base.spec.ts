/*
 * Checks how a wizard ends: whether a question is asked, which one, and what its opener gets. A
 * bare subclass of WizardBase is opened through DialogService in a host page, while the
 * confirmation is a mock whose promises each test settles by hand. Each test calls open() for a
 * fresh set, sends actions or presses Cancel, and then looks at the question and at the opener's
 * answer.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ScheduledGroupMessageDetail } from '../../business/group-messages/group-message-records';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmDialog3Footer } from '../../kit/dialogs/frame/vlm-dialog3-footer';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmDialogHost } from '../../kit/dialogs/vlm-dialog-host';
import { TestSession } from '../../testing/test-session';
import { GroupMessageStart } from './group-message-start';
import { GroupMessageWizardService } from './group-message-wizard-service';
import { WizardBase, wizardProviders } from './wizard-base';

@Component({
  selector: 'vlm-wizard',
  imports: [VlmDialog3Footer],
  template: '<p>{{ mode() }}</p><vlm-dialog3-footer />',
  providers: wizardProviders,
})
class Wizard extends WizardBase {
  /**
   * The dialog service creates the component, so the constructor leaves it here. open() reads it
   * right after ask() without waiting, which needs the wizard to be created within that call.
   */
  static last: Wizard;
  /**
   * The same instance that WizardBase listens to, since both come from the wizard's own providers.
   */
  readonly bus = inject(GroupMessageWizardService);

  constructor() {
    super(false);
    Wizard.last = this;
  }

  loseAnswer(): void {
    this.request.isInDoubt.set(true);
  }

  startEditing(): void {
    this.request.stored.set({ id: 9 } as ScheduledGroupMessageDetail);
  }
}

@Component({ selector: 'vlm-page', imports: [VlmDialogHost], template: '<div vlmDialogHost></div>' })
class Page {}

async function open() {
  // Kept in the order of the questions, so answers[0] settles the first one.
  const answers: ((isConfirmed: boolean) => void)[] = [];
  const showDestructiveDialog = vi.fn(
    (_question: object) => new Promise<boolean>((resolve) => void answers.push(resolve)),
  );
  // GroupMessageStart is provided by the wizard itself, which a provider of the test module would
  // not replace; overrideProvider does.
  TestBed.configureTestingModule({
    providers: [new TestSession().providers, { provide: StandardDialogService, useValue: { showDestructiveDialog } }],
  }).overrideProvider(GroupMessageStart, { useValue: { load: async () => undefined } });
  const page = TestBed.createComponent(Page);
  const closed = vi.fn();
  // Not awaited, since the promise settles only when the wizard closes.
  void TestBed.inject(DialogService).ask(Wizard, { locationId: 1 }).then(closed);
  const element = page.nativeElement as HTMLElement;
  return {
    answers,
    closed,
    showDestructiveDialog,
    wizard: Wizard.last,
    pressCancel: () => element.querySelector('button')!.click(),
    screen: async () => {
      await page.whenStable();
      return element.querySelector('p')?.textContent;
    },
  };
}

it('asks once before a message is given up, and keeps it when its writer thinks better of it', async () => {
  const { answers, closed, pressCancel, screen, showDestructiveDialog, wizard } = await open();
  wizard.bus.notifyWizardState('action:upload-recipients');
  pressCancel();
  // A second try while the first question is still open; the count must stay at one.
  wizard.bus.notifyWizardState('action:cancel');
  expect(showDestructiveDialog).toHaveBeenCalledTimes(1);
  answers[0](false);
  expect(await screen()).toBe('upload-recipients');
  expect(closed).not.toHaveBeenCalled();

  wizard.startEditing();
  pressCancel();
  expect(showDestructiveDialog.mock.lastCall![0]).toMatchObject({
    preText: expect.stringContaining('stays scheduled'),
  });
  // The second question of this test, as the first took index 0.
  answers[1](true);
  await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(undefined));
});

it('tells its opener that a message was sent, however the last screen is left', async () => {
  const { closed, pressCancel, showDestructiveDialog, wizard } = await open();
  // This sets the result to true at once, so Cancel closes with true and not with undefined.
  wizard.bus.notifyWizardState('action:message-sent');
  pressCancel();
  await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(true));
  expect(showDestructiveDialog).not.toHaveBeenCalled();
});

it('does not claim to stop a message that may have gone out, and has the lists look for it', async () => {
  const { answers, closed, pressCancel, showDestructiveDialog, wizard } = await open();
  wizard.loseAnswer();
  pressCancel();
  expect(showDestructiveDialog.mock.lastCall![0]).toMatchObject({
    preText: expect.stringContaining('could not find out'),
  });
  // Gives true although the user left by Cancel, because mayClose had set the result before it
  // asked.
  answers[0](true);
  await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(true));
});
