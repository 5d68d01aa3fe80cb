/*
 * Checks how the service finds a readable text in an unknown failure, and how its toasts behave
 * from showing to vanishing, in the page's own container and in the shared overlay.
 */
import { TestBed } from '@angular/core/testing';
import { NoSessionError } from '../../../core/api/api-messages';
import { VlmNotificationService } from './vlm-notification-service';

describe('VlmNotificationService', () => {
  it('finds the text in whatever a request failed with', () => {
    const service = TestBed.inject(VlmNotificationService);
    // A message goes before an ErrorMessage unless it is empty. When the data has neither, a
    // message beside it is not used and the fallback is taken.
    const cases: [value: unknown, text: string][] = [
      ['plain', 'plain'],
      [{ status: 400, data: { message: 'one', ErrorMessage: 'two' } }, 'one'],
      [{ status: 400, data: { message: '', ErrorMessage: 'two' } }, 'two'],
      [{ status: 500, data: 'body' }, 'body'],
      [{ status: 500, data: { detail: 'x' }, message: 'not this' }, 'fallback'],
      [new Error('thrown'), 'thrown'],
      [new NoSessionError('No token'), 'Your session has ended. Please log in again.'],
      [{ error: { code: 7 }, errorResponse: 'third' }, 'third'],
      [{}, 'fallback'],
      [null, 'fallback'],
      [42, 'fallback'],
    ];
    // The value is added as the assertion's message, so that a failure names its case.
    for (const [value, text] of cases) expect(service.fixMessage(value, 'fallback'), JSON.stringify(value)).toBe(text);
    // Without a fallback the value itself is turned into text.
    expect(service.fixMessage(42)).toBe('42');
  });

  it('shows each toast where it belongs, the same one only once, few at a time, and takes them away again', async () => {
    vi.useFakeTimers();
    const service = TestBed.inject(VlmNotificationService);
    const container = document.createElement('div');
    service.showError('Busy', '', { toastContainer: container });
    // The fifth different text pushes out '1', and the second 'Busy' reuses the first. The 'Busy'
    // in the container is no match, as it stands elsewhere.
    for (const text of ['1', '2', '3', '4', 'Busy', 'Busy']) service.showError2('', { data: {} }, text);
    // Gives the toast that was pushed out time to leave the overlay.
    await vi.advanceTimersByTimeAsync(400);
    expect(container.textContent?.trim()).toBe('Busy');
    const overlay = document.querySelector('.toast-bottom-center')!;
    expect([...overlay.children].map((toast) => toast.textContent?.trim())).toEqual(['2', '3', '4', 'Busy']);
    await vi.advanceTimersByTimeAsync(6000);
    expect(document.querySelector('vlm-notification')).toBeNull();
    vi.useRealTimers();
  });
});
