import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import type { ScheduledGroupMessageDetail } from '../../business/group-messages/group-message-records';
import { DialogLocalService } from '../../kit/dialogs/dialog-local-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { TestSession } from '../../testing/test-session';
import { GroupMessageStart } from './group-message-start';
import { GroupMessageWizardService } from './group-message-wizard-service';
import { WizardBase, wizardProviders } from './wizard-base';

@Component({ selector: 'vlm-wizard', template: '{{ mode() }}', providers: wizardProviders })
class Wizard extends WizardBase {
  static readonly modalIdentifier = 'Wizard_MODAL';

  constructor() {
    super(false);
  }

  startEditing(): void {
    this.request.stored.set({ id: 9 } as ScheduledGroupMessageDetail);
  }
}

async function open() {
  const record: { data: object; result?: true } = { data: { locationId: 1 } };
  const closeDialog = vi.fn();
  const answers: ((isConfirmed: boolean) => void)[] = [];
  const showDestructiveDialog = vi.fn(
    (_question: object) => new Promise<boolean>((resolve) => void answers.push(resolve)),
  );
  TestBed.configureTestingModule({
    providers: [
      new TestSession().providers,
      {
        provide: DialogService,
        useValue: { getData: () => record, closeDialog, subscribeDialogEvent: () => NEVER.subscribe() },
      },
      { provide: StandardDialogService, useValue: { showDestructiveDialog } },
    ],
  }).overrideProvider(GroupMessageStart, { useValue: { load: async () => undefined } });
  const fixture = TestBed.createComponent(Wizard);
  await fixture.whenStable();
  const { injector } = fixture.debugElement;
  return {
    answers,
    closeDialog,
    record,
    showDestructiveDialog,
    wizard: fixture.componentInstance,
    bus: injector.get(GroupMessageWizardService),
    /** As the header's button and the dismissive one of each footer do. */
    pressClose: () => injector.get(DialogLocalService).closeDialog(),
    screen: async () => {
      await fixture.whenStable();
      return (fixture.nativeElement as HTMLElement).textContent;
    },
  };
}

it('asks once before a message is given up, and keeps it when its writer thinks better of it', async () => {
  const { answers, bus, closeDialog, pressClose, record, screen, showDestructiveDialog, wizard } = await open();
  bus.notifyWizardState('action:upload-recipients');
  pressClose();
  bus.notifyWizardState('action:cancel');
  expect(showDestructiveDialog).toHaveBeenCalledTimes(1);
  answers[0](false);
  expect(await screen()).toBe('upload-recipients');
  expect(closeDialog).not.toHaveBeenCalled();

  wizard.startEditing();
  pressClose();
  expect(showDestructiveDialog.mock.lastCall![0]).toMatchObject({
    preText: expect.stringContaining('stays scheduled'),
  });
  answers[1](true);
  await vi.waitFor(() => expect(closeDialog).toHaveBeenCalled());
  expect(record.result).toBeUndefined();
});

it('tells its opener that a message was sent, however the last screen is left', async () => {
  const { bus, closeDialog, pressClose, record, showDestructiveDialog } = await open();
  bus.notifyWizardState('action:message-sent');
  pressClose();
  expect([record.result, closeDialog.mock.calls.length, showDestructiveDialog.mock.calls.length]).toEqual([true, 1, 0]);
});
