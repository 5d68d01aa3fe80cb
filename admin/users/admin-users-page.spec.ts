import { Component } from '@angular/core';
import { VlmDialogHost } from '@client/kit/dialogs/vlm-dialog-host';
import { openAnsweredPage } from '@client/testing/answered-page';
import { provoked } from '@client/testing/provoked';
import { TestSession } from '@client/testing/test-session';
import { AdminUsersPage } from './admin-users-page';

@Component({
  selector: 'vlm-test-portal',
  imports: [AdminUsersPage, VlmDialogHost],
  template: '<vlm-admin-users-page /><div vlmDialogHost></div>',
})
class Portal {}

describe('AdminUsersPage', () => {
  const users = [
    { id: 7, firstName: 'Uli', lastName: 'Brandt', userName: 'uli@velmora.example', role: 'support' },
    { id: 8, firstName: 'Ola', userName: 'ola@velmora.example', role: 'auditor' },
  ];
  const open = async () => {
    const page = openAnsweredPage(Portal, new TestSession());
    (await page.request('staffusers')).flush({ paginationTotalCount: 2, users });
    return page;
  };

  afterEach(() => document.body.replaceChildren());

  it('searches with a text that is encoded twice, and by one permission level', async () => {
    const { request, press, openRequests } = await open();
    const box = document.querySelector<HTMLInputElement>('vlm-black-search input')!;
    box.value = 'a & b';
    box.dispatchEvent(new Event('input', { bubbles: true }));
    box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
    const search = await request('staffusers');
    expect(search.request.params.get('search')).toBe('a%20%26%20b');
    search.flush({});
    await press('All Permission Levels');
    await press('Administrators');
    expect((await openRequests())[0]).toContain('roleSearch=administrator&page=0&');
  });

  it('takes an answer that cannot be read for a failure, not for an empty list', async () => {
    provoked('The answer cannot be read.');
    const { request, text } = openAnsweredPage(Portal, new TestSession());
    (await request('staffusers')).flush('<html>');
    await vi.waitFor(() => expect(text()).toContain('This list could not be loaded.'));
  });

  it('changes nothing but the permission level of a user, and asks for one that is not known here', async () => {
    const { request, press, text, openRequests } = await open();
    await vi.waitFor(() => expect(text()).toContain('auditor'));
    [...document.querySelectorAll<HTMLElement>('[role="cell"]')]
      .find((cell) => cell.textContent?.includes('Ola'))!
      .click();
    await press('Update User');
    await vi.waitFor(() => expect(text()).toContain('Please select a permission level'));
    expect(await openRequests()).toEqual([]);
    await press('Select');
    // The filter of the page has the same entry.
    const levels = [...document.querySelectorAll<HTMLElement>('[role="dialog"] .vlm-menu-item')];
    levels.find((level) => level.textContent?.trim() === 'Support')!.click();
    await vi.waitFor(() => expect(text()).toContain('Permission Level Support'));
    await press('Update User');
    const update = await request('staffusers/8');
    expect([update.request.method, update.request.params.toString(), update.request.body]).toEqual([
      'PUT',
      'roleName=support',
      null,
    ]);
    // The list follows although nobody waits for the dialog any more.
    await press('Cancel');
    await vi.waitFor(() => expect(document.querySelector('[role="dialog"]')).toBeNull());
    update.flush({});
    await request('staffusers');
  });

  it('keeps the dialog of a user who could not be saved, and says what to do where the server does not', async () => {
    const { request, press, text } = await open();
    await vi.waitFor(() => expect(text()).toContain('Uli'));
    document.querySelectorAll<HTMLElement>('[role="cell"]')[0].click();
    await press('Update User');
    (await request('staffusers/7')).flush(null, { status: 500, statusText: 'Error' });
    await vi.waitFor(() => expect(document.body.textContent).toContain('Please verify the form data and try again.'));
    expect(document.querySelector('[role="dialog"]')).not.toBeNull();
  });
});
