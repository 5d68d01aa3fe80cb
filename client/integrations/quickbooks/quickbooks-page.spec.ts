/*
 * Checks that saving one kind of notification starts from the record read after the click, not
 * from the one the page loaded first. The test answers the requests by hand in the order the page
 * makes them: first load, second read, PUT.
 */
import { DialogService } from '../../kit/dialogs/dialog-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { silentHub } from '../../testing/silent-hub';
import { TestSession } from '../../testing/test-session';
import type { NotificationData } from '../text/notification-dialog';
import { QuickbooksPageComponent } from './quickbooks-page';

const path = '/integrations/quickbooks/integration';

describe('the page of QuickBooks', () => {
  it('changes one kind of notification only, in the record as it is by then, and shows that', async () => {
    const text = { locationId: 2, message: 'Thanks', hasFile: true };
    // Replaces the dialog with one that saves at once, as if the user had entered the text.
    const ask = (_: unknown, { save }: NotificationData) => save(text, text);
    const { request, press, openRequests } = openAnsweredPage(QuickbooksPageComponent, new TestSession(), [
      { provide: DialogService, useValue: { ask } },
      silentHub,
    ]);
    (await request(path)).flush({ invoiceLocationId: 1, invoiceMessage: 'Pay', paymentLocationId: null });
    await press('Payment Notifications');
    // Somebody else has stopped the invoices meanwhile.
    const stopped = { invoiceLocationId: null, invoiceMessage: 'Pay', isEnabledForAllLocations: true };
    (await request(path)).flush({ ...stopped, locations: [{ locationId: 1 }] });
    const sent = await request(path);
    // The invoice dashboard stays null, although the page first loaded 1, and locations goes out
    // empty.
    expect([sent.request.method, sent.request.body]).toEqual([
      'PUT',
      { ...stopped, paymentLocationId: 2, paymentMessage: 'Thanks', paymentMessageAttachPdf: true, locations: [] },
    ]);
    sent.flush(null);
    expect(await openRequests()).toHaveLength(1);
  });
});
