/*
 * Checks that a failed import by login shows its reason and can be started again with another
 * password. A Subject plays the completion event, and the requests are answered by hand, so the
 * test decides in which order events and answers arrive.
 */
import { Subject } from 'rxjs';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { ZipwhipLoginPageComponent } from './zipwhip-login-page';

const path = '/zipwhip/integration';

describe('the page that brings a number over by its login', () => {
  it('says why that has failed, and takes another password', async () => {
    const completed = new Subject<{ isSuccess: boolean; message: string }>();
    const { request, text, type, press } = openAnsweredPage(ZipwhipLoginPageComponent, new TestSession(), [
      {
        provide: ServerEventsService,
        useValue: {
          subscribeOnZipwhipImportCompleted: completed.subscribe.bind(completed),
          // Never emits, so no progress event interferes.
          subscribeOnZipwhipMigratedEvent: () => new Subject().subscribe(),
        },
      },
      { provide: SignalRService, useValue: { listening$: new Subject() } },
    ]);
    (await request(path)).flush({ locationId: 1, status: 'running' });
    await vi.waitFor(() => expect(text()).toContain('contacts imported'));
    expect(text()).not.toContain('Start migration');
    // Must come while the page still holds 'running', since only then is the message kept. The
    // reload that it starts gets its answer next.
    completed.next({ isSuccess: false, message: 'The password has changed.' });
    (await request(path)).flush({ locationId: 1, status: 'failed' });
    await vi.waitFor(() => expect(text()).toContain('failed The password has changed.'));

    await type('Zipwhip login', 'harbor');
    await type('Zipwhip password', 'new');
    await press('Start migration');
    // Left without an answer: only what is sent matters here.
    expect((await request(path)).request.body).toEqual({ username: 'harbor', password: 'new', locationId: 1 });
  });
});
