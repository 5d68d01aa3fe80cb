/*
 * Cuts off the answer to a key replacement and the reads that follow, and checks that the page
 * drops the old key and gets the new one by 'Try again'.
 */
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { ApiPageComponent } from './api-page';

it('offers to look again for a key that was replaced without an answer', async () => {
  const { request, press, text } = openAnsweredPage(ApiPageComponent, new TestSession({ accountId: 1 }), [
    { provide: StandardDialogService, useValue: { showDestructiveDialog: async () => true } },
  ]);
  const settings = '/Account/RetrieveAccountAPISettings';
  const key = () => document.querySelector<HTMLInputElement>('#apiKey')?.value;
  // Ends a request with a network error, which leaves open whether the server has acted.
  const cut = async (path: string) => (await request(path)).error(new ProgressEvent('error'));
  (await request(settings)).flush({ accountApiKey: 'dead' });
  await vi.waitFor(() => expect(key()).toBe('dead'));

  await press('Regenerate API Key');
  await cut('/regenerate-api-key');
  // One read looks for a changed key, the other is the reload after that search has failed too.
  await cut(settings);
  await cut(settings);
  await vi.waitFor(() => expect(text()).toContain('The key could not be loaded.'));
  expect(key()).toBeUndefined();
  await press('Try again');
  (await request(settings)).flush({ accountApiKey: 'new' });
  await vi.waitFor(() => expect(key()).toBe('new'));
});
