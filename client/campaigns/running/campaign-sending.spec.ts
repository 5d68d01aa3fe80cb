import { TestBed } from '@angular/core/testing';
import { ApiResponse } from '../../core/api/api-messages';
import { TestSession } from '../../testing/test-session';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import type { P2pCampaignRecipient, P2pCampaignRecipientsPage } from '../campaign-records';
import { P2pCampaignSendingComponent } from './campaign-sending';

const failing = () => Promise.reject(new ApiResponse());

describe('P2pCampaignSendingComponent', () => {
  /** Opens the panel on a server that has so many to text, and holds back answers as long as it is told. */
  async function open({ count = 3, answersAfter = 0, batchesAfter = 0 }) {
    const waiting = new Set(Array.from({ length: count }, (_, i) => i + 1));
    const sends: { id: number; time: number }[] = [];
    const start = Date.now();
    const pass = (time: number) => vi.advanceTimersByTimeAsync(time);
    const answer = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
    const page = (): P2pCampaignRecipientsPage => ({
      recipients: [...waiting]
        .slice(0, 300)
        .map((id) => ({ id, recipientPhone: '2025550100', recipientName: `${id}` })),
      remainingToSent: waiting.size,
    });
    const api = {
      getCampaignRecipients: vi.fn(async () => {
        const asked = page();
        await answer(batchesAfter);
        return asked;
      }),
      sendMessage: vi.fn(async ({ id }: P2pCampaignRecipient) => {
        sends.push({ id, time: Date.now() - start });
        waiting.delete(id);
        await answer(answersAfter);
      }),
    };
    TestBed.configureTestingModule({
      providers: [new TestSession().providers, { provide: P2pCampaignsApiService, useValue: api }],
    });
    const fixture = TestBed.createComponent(P2pCampaignSendingComponent);
    const { componentRef, nativeElement } = fixture;
    componentRef.setInput('campaignId', 7);
    componentRef.setInput('summary', 'Parents');
    componentRef.setInput('total', count);
    const done = vi.fn();
    fixture.componentInstance.done.subscribe(done);
    document.body.append(nativeElement);
    fixture.detectChanges();
    await pass(batchesAfter + 50);
    const key = (type: 'keydown' | 'keyup', options: KeyboardEventInit = {}, target: Element = document.body) =>
      target.dispatchEvent(new KeyboardEvent(type, { key: 'Enter', bubbles: true, cancelable: true, ...options }));
    const text = () => (nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ');
    const ids = () => sends.map(({ id }) => id);
    return { api, waiting, sends, ids, page, answer, pass, key, text, done, fixture };
  }

  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('has 21 texts under way at most, begun 50 ms apart, however often Enter is pressed', async () => {
    const { sends, pass, key } = await open({ count: 100, answersAfter: 10_000 });
    key('keydown');
    await pass(3000);
    expect(sends).toHaveLength(21);
    expect(sends.every(({ time }, i) => !i || time - sends[i - 1].time >= 50)).toBe(true);
    for (let i = 0; i < 3; i++) {
      key('keyup');
      key('keydown');
      await pass(500);
    }
    expect(sends).toHaveLength(21);
  });

  it.each([
    [1010, 'when they were asked for', 'early'],
    // With the last batch but one, so many are left that a wrong count would end the sending.
    [620, 'when they were answered', 'late'],
  ])('texts each of %i once while slow batches tell who was left %s', async (count, _when, written) => {
    const { api, waiting, ids, page, answer, pass, key, text, done } = await open({
      count,
      answersAfter: 700,
      batchesAfter: 1500,
    });
    if (written === 'late') api.getCampaignRecipients.mockImplementation(() => answer(1500).then(page));
    key('keydown');
    while (waiting.size) {
      await pass(100);
      expect(text()).not.toContain('no more recipients');
      expect(done).not.toHaveBeenCalled();
    }
    await pass(2000);
    expect(ids()).toEqual(Array.from({ length: count }, (_, i) => i + 1));
    expect(text()).toContain('Remaining: 0 /');
    expect(text()).toContain('There are no more recipients.');
    expect(done).toHaveBeenCalledOnce();
  });

  it('stops at a text that fails or is never answered, and begins with the same one at the next press', async () => {
    const { api, ids, pass, key, text } = await open({ count: 3 });
    api.sendMessage.mockImplementationOnce(failing);
    key('keydown');
    await pass(500);
    key('keydown', { repeat: true });
    await pass(500);
    expect([api.sendMessage.mock.calls.length, ids()]).toEqual([1, []]);
    expect(text()).toContain('Hold Enter');

    key('keyup');
    api.sendMessage.mockImplementationOnce(() => new Promise(() => undefined));
    key('keydown');
    await pass(20);
    key('keyup');
    await pass(60_000);
    key('keydown');
    await pass(1000);
    expect(ids()).toEqual([1, 2, 3]);
  });

  it('has the campaign looked at again when it takes no more texts, since somebody may have ended it', async () => {
    const { api, pass, key, done } = await open({ count: 3 });
    api.sendMessage.mockRejectedValueOnce(new ApiResponse(409));
    key('keydown');
    await pass(100);
    expect(done).toHaveBeenCalledOnce();
  });

  it('shows that nobody is left once somebody has ended the campaign', async () => {
    const { api, waiting, pass, key, text } = await open({ count: 3 });
    waiting.clear();
    api.sendMessage.mockRejectedValueOnce(new ApiResponse(409));
    key('keydown');
    await pass(100);
    expect(text()).toContain('There are no more recipients.');
  });

  it.each([
    ['the key comes up', () => document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'a', bubbles: true }))],
    ['the window loses the focus', () => window.dispatchEvent(new Event('blur'))],
    ['the page is hidden', () => document.dispatchEvent(new Event('visibilitychange'))],
    ['a menu takes the keys', () => document.body.dispatchEvent(new Event('contextmenu', { bubbles: true }))],
  ])('sends nothing more once %s', async (_what, happen) => {
    const { sends, pass, key } = await open({ count: 50 });
    key('keydown');
    await pass(120);
    happen();
    key('keydown', { repeat: true });
    await pass(1000);
    expect(sends).toHaveLength(3);
  });

  it('leaves Enter to fields and controls, and texts one by the button of a row', async () => {
    const { ids, pass, key, fixture } = await open({ count: 5 });
    const rows = fixture.nativeElement.querySelectorAll('li button') as NodeListOf<HTMLButtonElement>;
    key('keydown', {}, rows[2]);
    key('keyup', {}, rows[2]);
    await pass(200);
    expect(ids()).toEqual([]);
    expect(rows[2].ariaLabel).toBe('Send to 3');
    rows[2].click();
    rows[2].click();
    await pass(200);
    expect(ids()).toEqual([3]);
    expect(document.querySelector('.cdk-live-announcer-element')?.textContent).toBe('Sent to 3');
    // A click without a mouse; the next Enter is meant for the next row, and not all while it is held.
    expect(document.activeElement).toBe(rows[3]);
    const isPressedAgain = key('keydown', { repeat: true }, rows[3]);
    expect(isPressedAgain).toBe(false);
  });

  it.each([
    ['sends after a click on the page', 1, [1]],
    ['belongs to the control that was chosen by keyboard', 0, []],
  ])('has an Enter that %s', async (_what, detail, texted) => {
    const { ids, pass, key, fixture } = await open({ count: 1 });
    const page = fixture.nativeElement as HTMLElement;
    page.classList.add('vlm-page');
    page.insertAdjacentHTML('afterbegin', '<button>Progress</button>');
    const heading = page.querySelector('button')!;
    heading.focus();
    heading.dispatchEvent(new MouseEvent('click', { bubbles: true, detail }));
    key('keydown', {}, document.activeElement!);
    await pass(200);
    expect(ids()).toEqual(texted);
  });

  it('asks for a batch that failed after the next text, and offers to when nobody is left on show', async () => {
    const { api, ids, pass, key, text } = await open({ count: 310 });
    api.getCampaignRecipients.mockImplementation(failing);
    key('keydown');
    await pass(20_000);
    expect(ids()).toHaveLength(300);
    expect(text()).toContain('Remaining: 10 / 310');
    expect(text()).toContain('Try again');
    expect(api.getCampaignRecipients.mock.calls.length).toBeGreaterThan(2);
  });
});
