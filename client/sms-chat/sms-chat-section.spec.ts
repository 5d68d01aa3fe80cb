/*
 * Tests single sections against a real SmsChatService, without the page around them. Each test
 * opens a section on a sample record, acts through the DOM as a user would, and then looks at both
 * the inputs and the record, which the section changes in place. The returned settings object is
 * that very record, so it can be read at any time without asking the service.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { sampleChat } from '../testing/sample-chat';
import { TestSession } from '../testing/test-session';
import type { SmsChatSettingsDto } from './api/sms-chat-dto';
import { SmsChatIcon } from './appearance/sms-chat-icon';
import { SmsChatMessagePrefill } from './form/sms-chat-message-prefill';
import { SmsChatMessageRouting } from './form/sms-chat-message-routing';
import { SmsChatDisplayOptions } from './reach/sms-chat-display-options';
import { SmsChatService } from './sms-chat-service';
import type { SmsChatSettings } from './sms-chat-settings';

async function open(section: Type<unknown>, changes: Partial<SmsChatSettingsDto>, session = new TestSession()) {
  TestBed.configureTestingModule({ providers: [session.providers] });
  const service = TestBed.inject(SmsChatService);
  const settings: SmsChatSettings = sampleChat(changes);
  // Told before the section exists. The service replays its present record to new subscribers, so
  // the section has it from its first rendering.
  service.notifySettingsChanged(settings);
  const fixture = TestBed.createComponent(section);
  const element = fixture.nativeElement as HTMLElement;
  // An element can take the focus only inside the document, and some tests depend on
  // document.activeElement.
  document.body.append(element);
  await fixture.whenStable();
  const settle = () => fixture.whenStable();
  return {
    settings,
    // Queried anew at each call, since rows and inputs come and go during a test.
    boxes: () => [...element.querySelectorAll<HTMLInputElement>('vlm-md-input input')],
    // Does what another section does after a change: it tells of the same record again.
    tell: async () => {
      service.notifySettingsChanged(settings);
      await settle();
    },
    press: async (text: string) => {
      const buttons = [...element.querySelectorAll('button')];
      buttons.find(({ textContent }) => textContent.trim() === text)!.click();
      await settle();
    },
    // Setting the value from code fires no event, so the input event that the forms listen for is
    // sent by hand.
    type: async (box: HTMLInputElement, text: string) => {
      box.focus();
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await settle();
    },
    leave: async (box: HTMLInputElement) => {
      box.dispatchEvent(new Event('blur'));
      await settle();
    },
  };
}

it('the icon stays in its place at each size, and takes the number that a distance begins with', async () => {
  const { settings, boxes, press, type, leave } = await open(SmsChatIcon, { iconXOffset: 20, iconYOffset: 0 });
  const [side] = boxes();
  await press('Large');
  // 23.9825 is 20 plus half of what a 54 wide icon grows by from medium to large: 54 × (1.296 −
  // 1.1485) / 2 = 3.9825. The distance of 0 stays 0.
  expect([settings.iconSize, settings.iconXOffset, settings.iconYOffset]).toEqual(['large', 23.9825, 0]);
  // Only looked at.
  await leave(side);
  await press('Medium');
  expect([settings.iconXOffset, settings.iconYOffset]).toEqual([20, 0]);

  await press('Small');
  // The rows build on each other: "12px" stores 12, "-3" and "wide" are turned down and leave that
  // 12 in place, and an empty box stores 0.
  for (const [typed, stored, shown] of [
    ['12px', 12, '12'],
    ['-3', 12, '12'],
    ['wide', 12, '12'],
    ['', 0, '0'],
  ] as const) {
    await type(side, typed);
    await leave(side);
    expect([settings.iconXOffset, side.value]).toEqual([stored, shown]);
  }
});

it('a page’s row keeps the focus while each key tells of it, and empty rows go', async () => {
  const { settings, boxes, press, type } = await open(SmsChatDisplayOptions, { excludedPages: [{ page: '/jobs' }] });
  await press('Add Page');
  await press('Add Page');
  // The third box, after "/jobs" and the first empty row. Typing in it makes the empty row before
  // it disappear, yet this element has to survive with its focus.
  const last = boxes()[2];
  await type(last, '/a');
  // The trailing space has to stay, or nobody could type an address with a space in the middle.
  await type(last, '/ab ');
  expect(boxes().map(({ value }) => value)).toEqual(['/jobs', '/ab ']);
  expect(document.activeElement).toBe(last);
  expect(settings.excludedPages).toEqual([{ page: '/jobs' }, { page: '/ab ' }]);
});

it('a prefilled message outlives what other sections tell, and is switched off by emptying it', async () => {
  const { settings, boxes, tell, type, leave } = await open(SmsChatMessagePrefill, { prefillMessage: 'Hello' });
  const [message] = boxes();
  await type(message, 'Hello there');
  await tell();
  // The box already has the new text while the record still has the old one; the message is stored
  // on leaving the box, not at each key.
  expect([message.value, settings.prefillMessage]).toEqual(['Hello there', 'Hello']);
  await leave(message);
  expect(settings.prefillMessage).toBe('Hello there');
  await type(message, '');
  await leave(message);
  expect([boxes().length, settings.prefillMessage]).toEqual([0, '']);
});

it('routing always includes the current dashboard, and keeps one that the user may not open', async () => {
  // The description is longer than a line may be: the expected line1 is its first 28 characters.
  const phoneNumbers = [{ id: 7, descriptionOrPhone: 'Harbor Dental at the Old Mill Road' }];
  const included = [{ id: 9, line1: 'Elsewhere', line2: '' }];
  const { settings } = await open(
    SmsChatMessageRouting,
    { includedDashboards: included },
    new TestSession({ phoneNumbers }),
  );
  // 7 is added in front without any action by the user, and 9 stays although it is not among the
  // session's phone numbers.
  expect(settings.includedDashboards.map(({ id, line1 }) => [id, line1])).toEqual([
    [7, 'Harbor Dental at the Old Mil'],
    [9, 'Elsewhere'],
  ]);
});

it('the dashboards for routing are chosen by arrow keys and Space, since Tab leads on to the next step', async () => {
  const phoneNumbers = [7, 8, 9].map((id) => ({ id, description: `Office ${id}`, descriptionOrPhone: `Office ${id}` }));
  const session = new TestSession({ phoneNumbers });
  const { settings, press, tell } = await open(SmsChatMessageRouting, { enableMessageRouting: true }, session);
  await press('2. Select Dashboards to Include');
  document.querySelector<HTMLElement>('vlm-dashboards-selector input')!.focus();
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowDown', ' ']) {
    // The active element is read again for each key, because the arrows move the focus.
    document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  }
  await tell();
  // 7 is included without being chosen. The third arrow has passed 7 and 8, so Space picks 9.
  expect(settings.includedDashboards.map(({ id }) => id)).toEqual([7, 9]);
});
