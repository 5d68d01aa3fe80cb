/*
 * Checks that the page for file imports follows both its own requests and the hub's events. Two
 * subjects replace the event streams, so a test can send events at any moment, while the requests
 * are answered by hand and in any order. What counts is the status text on the page.
 */
import { Subject } from 'rxjs';
import type { ZipWhipFileImported } from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { ZipwhipFilesPageComponent } from './zipwhip-files-page';

const path = '/zipwhip/file-import';
/**
 * Records and events share the blobId 'a', so both speak of the same file.
 */
const file = (status: string) => ({ blobId: 'a', status, totalRecords: 4, currentMigratedRecords: 4 });

function open() {
  const imported = new Subject<ZipWhipFileImported>();
  const completed = new Subject<{ isSuccess: boolean }>();
  const page = openAnsweredPage(ZipwhipFilesPageComponent, new TestSession(), [
    {
      provide: ServerEventsService,
      useValue: {
        subscribeOnZipWhipFileImportedEvent: imported.subscribe.bind(imported),
        subscribeOnZipWhipFileImportCompletedEvent: completed.subscribe.bind(completed),
      },
    },
    { provide: SignalRService, useValue: { listening$: new Subject() } },
  ]);
  /** What the hub says of a file: how it stands, and once it has ended, that one has. */
  const tell = (locationId: number, status: 'running' | 'completed' | 'failed') => {
    // The order matters: the file's own event comes first, and the completion follows only when
    // the file is no longer running.
    const { blobId, totalRecords } = file(status);
    const migrationStartedDateTime = '2026-01-05T15:00:00Z';
    imported.next({ locationId, blobId, totalRecords, currentRecords: 4, migrationStartedDateTime, status });
    if (status !== 'running') completed.next({ isSuccess: status === 'completed' });
  };
  return { ...page, tell, complete: (isSuccess: boolean) => completed.next({ isSuccess }) };
}

describe('the page that brings files over', () => {
  it('follows the file of its own dashboard, and no other', async () => {
    const { request, tell, text } = open();
    // There is no record of a kind of which no file has come.
    (await request(path)).flush({ contacts: null });
    await vi.waitFor(() => expect(text()).toContain('Status: Not Started'));
    tell(2, 'completed');
    // Lets a full turn of the event loop pass, so that a wrong reaction would have had time to
    // show. Without the wait, the next check could pass too early.
    await new Promise((resolve) => setTimeout(resolve));
    expect(text()).toContain('Status: Not Started');
    // The one answer held no file, so the status that follows can come only from the events.
    tell(1, 'completed');
    await vi.waitFor(() => expect(text()).toContain('Status: Migration Complete'));
  });

  it('shows that a file has failed, whether or not the file itself was told of', async () => {
    const { request, complete, text } = open();
    (await request(path)).flush({ contacts: file('running') });
    await vi.waitFor(() => expect(text()).toContain('Status: Migration In Progress'));
    // Sent without an event for the file itself, so the page must learn of the failure from this
    // alone.
    complete(false);
    await vi.waitFor(() => expect(text()).toContain('Status: Migration Failed'));
  });

  it('asks again when an answer is older than the end of a file', async () => {
    const { request, tell, text } = open();
    // Held back on purpose. It is answered after the newer request, with a state that is out of
    // date by then, and must not replace "Complete".
    const late = await request(path);
    tell(1, 'completed');
    (await request(path)).flush({ contacts: file('completed') });
    late.flush({ contacts: file('running') });
    await vi.waitFor(() => expect(text()).toContain('Status: Migration Complete'));
  });
});
