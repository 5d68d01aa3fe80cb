import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from './vlm-notification-service';

describe('VlmNotificationService', () => {
  it('finds the text in whatever a request failed with', () => {
    const service = TestBed.inject(VlmNotificationService);
    const cases: [value: unknown, text: string][] = [
      ['plain', 'plain'],
      [{ status: 400, data: { message: 'one', ErrorMessage: 'two' } }, 'one'],
      [{ status: 400, data: { message: '', ErrorMessage: 'two' } }, 'two'],
      [{ status: 500, data: 'body' }, 'body'],
      [{ status: 500, data: { detail: 'x' }, message: 'not this' }, 'fallback'],
      [new Error('thrown'), 'thrown'],
      [{ error: { code: 7 }, errorResponse: 'third' }, 'third'],
      [{}, 'fallback'],
      [null, 'fallback'],
      [42, 'fallback'],
    ];
    for (const [value, text] of cases) expect(service.fixMessage(value, 'fallback'), JSON.stringify(value)).toBe(text);
    expect(service.fixMessage(42)).toBe('42');
  });

  it('shows each toast where it belongs, the same one only once, and takes it away again', async () => {
    vi.useFakeTimers();
    const service = TestBed.inject(VlmNotificationService);
    const container = document.createElement('div');
    service.showError('inside', '', { toastContainer: container });
    service.showError2('Headline', { data: {} }, 'Nothing was sent.');
    service.showError2('Headline', { data: {} }, 'Nothing was sent.');
    await vi.advanceTimersByTimeAsync(0);
    expect(container.textContent?.trim()).toBe('inside');
    const overlay = document.querySelector('.toast-bottom-center')!;
    expect([...overlay.children].map((toast) => toast.textContent?.trim())).toEqual(['HeadlineNothing was sent.']);
    await vi.advanceTimersByTimeAsync(6000);
    expect(document.querySelector('vlm-notification')).toBeNull();
    vi.useRealTimers();
  });
});
