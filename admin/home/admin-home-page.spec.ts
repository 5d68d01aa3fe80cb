/*
 * Checks the admin home page and its carrier lookup through the text a reader sees, with each API
 * request answered by hand. The first test is about figures that load and fail apart from each
 * other, the second about how pasted text becomes a list of numbers and how the answers are
 * worded.
 */
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { AdminHomePage } from './admin-home-page';
import { VlmCarrierLookup } from './vlm-carrier-lookup';

describe('AdminHomePage', () => {
  it('leaves the other figures when one cannot be loaded, which can be tried again', async () => {
    const { request, press, text } = openAnsweredPage(AdminHomePage, new TestSession());
    (await request('usage/monthToDate')).flush({ message: 'Busy' }, { status: 500, statusText: 'Error' });
    (await request('usage/annual')).flush({ value: 50, previousValue: 100 });
    // With nothing in the period before there is no ratio to give, and the change is shown as
    // 0.0%.
    (await request('usage/rolling30day')).flush({ value: 5, previousValue: 0 });
    await vi.waitFor(() => expect(text()).toContain('Texts in a Year 50 -50.0% from 100 in the year before'));
    expect(text()).toContain('Texts in 30 Days 5 0.0% from 0');
    await press('Try again');
    // The change is (1234 - 1000) / 1000, hence +23.4%.
    (await request('usage/monthToDate')).flush({ value: 1234, previousValue: 1000 });
    await vi.waitFor(() => expect(text()).toContain('Texts This Month 1,234 +23.4% from 1,000'));
  });
});

describe('VlmCarrierLookup', () => {
  it('looks up pasted numbers together, however they are written, and says what is wrong with them', async () => {
    const { request, press, type, text } = openAnsweredPage(VlmCarrierLookup, new TestSession());
    // Five numbers in different notations and with different separators. The fourth repeats the
    // first, which leaves four for the button to count.
    await type('Phone Numbers', '(202) 555-0142\r\n+1 202 555 0113, 914.555.0101 2025550142;+44 20 7946 0958');
    await press('Look Up 4 Numbers');
    const lookup = await request('carrierLookup');
    // Numbers keep the order in which they were first written. The last one does not come down to
    // ten digits, so it goes out as it was typed.
    expect(lookup.request.body).toEqual({
      phoneNumbers: ['2025550142', '2025550113', '9145550101', '+44 20 7946 0958'],
    });
    const known = { phoneNumberType: '', carrier: '', numberInvalid: false, numberNotFound: false };
    lookup.flush([
      { ...known, phoneNumber: '2025550142', phoneNumberType: 'VoIP', carrier: 'Bandwidth' },
      { ...known, phoneNumber: '2025550113', numberNotFound: true },
      { ...known, phoneNumber: '+44 20 7946 0958', numberInvalid: true },
    ]);
    await vi.waitFor(() => expect(text()).toContain('202-555-0142 VoIP Bandwidth'));
    expect(text()).toContain('202-555-0113 Not known to any carrier –');
    expect(text()).toContain('+44 20 7946 0958 Not a valid number –');
  });
});
