/*
 * Checks that the panel keeps to the latest request when answers arrive out of order, and keeps
 * what it shows when a request fails. The service is a stub whose answers the test releases by
 * hand.
 */
import { TestBed } from '@angular/core/testing';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import type { MessageClickThrough } from '../../business/messages/messaging-records';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmClickThroughPanel } from './vlm-click-through-panel';

it('shows the message asked for last, also when a later request fails', async () => {
  // Holds the resolve function of each pending request under its message id, so the test decides
  // which one is answered first.
  const answers = new Map<number, (data: MessageClickThrough) => void>();
  const getMessageClickThrough = vi.fn((id: number) => new Promise((resolve) => answers.set(id, resolve)));
  const showFailure = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: MessagingApiService, useValue: { getMessageClickThrough } },
      { provide: VlmNotificationService, useValue: { showFailure } },
    ],
  });
  const fixture = TestBed.createComponent(VlmClickThroughPanel);
  const panel = fixture.componentInstance;
  const text = async () => {
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  const linkOf = (messageId: number): MessageClickThrough => ({
    messageId,
    urls: [{ url: `https://harbor.example/${messageId}`, uniqueClicks: 1, clickRate: 25, clicks: [] }],
  });

  const loads = [panel.load(1), panel.load(2)];
  // The second request is answered first. The late answer for message 1 must then be dropped, not
  // replace message 2.
  answers.get(2)!(linkOf(2));
  answers.get(1)!(linkOf(1));
  await Promise.all(loads);
  expect(await text()).toMatch(/harbor\.example\/2.*25%/s);
  expect(await text()).not.toContain('harbor.example/1');

  // Rejects just the next call, for the message already on show: the notice appears and its link
  // stays.
  getMessageClickThrough.mockRejectedValueOnce('Busy');
  await panel.load(2);
  expect(showFailure).toHaveBeenCalledWith('There was error loading message stats', 'Busy');
  expect(await text()).toContain('harbor.example/2');
});
