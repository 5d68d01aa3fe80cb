/*
 * Opens dialogs through the service on a small page that holds the dialog host, then works them
 * through the DOM as a user would: it types into inputs, clicks buttons by their label and awaits
 * the promise of the opening call. Time is faked, so each helper that acts on the dialog also
 * moves the clock on. The order is the same throughout: open without awaiting, act, then await the
 * answer, since an await right after opening would never settle.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PLATFORM_SPECIFIC } from '../../../core/platform/platform-adapter';
import { WebPlatformAdapter } from '../../../core/platform/web-platform-adapter';
import { escapeMarkup } from '../escape-markup';
import { VlmDialogHost } from '../vlm-dialog-host';
import { provoked } from '../../../testing/provoked';
import type { DestructiveData } from './vlm-destructive-dialog';
import { StandardDialogService } from './standard-dialog-service';

@Component({ selector: 'vlm-page', imports: [VlmDialogHost], template: `<div vlmDialogHost></div>` })
class Page {}

describe('StandardDialogService', () => {
  let service: StandardDialogService;
  const dialog = () => document.querySelector('[role="dialog"]')!;
  // Reads the labels from the button components in document order, so the tests can compare them
  // with a plain array.
  const labels = () => [...dialog().querySelectorAll('vlm-button, vlm-button2')].map((e) => e.textContent?.trim());
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
  // Finds the button by its exact trimmed label and fails if there is none. A click on a disabled
  // button does nothing, which the range tests rely on. The half second lets the timers started by
  // the click run.
  const press = async (label: string) => {
    [...dialog().querySelectorAll('button')].find((button) => button.textContent?.trim() === label)!.click();
    await pass(500);
  };
  // Setting a value from a script fires no event, so the input event is sent by hand for the form
  // binding to notice it.
  const type = async (field: number, text: string) => {
    const input = dialog().querySelectorAll('input')[field];
    input.value = text;
    input.dispatchEvent(new Event('input'));
    await pass(0);
  };

  // On a busy machine the first loading of the pickers takes longer than a test may.
  beforeAll(() => Promise.all([import('./vlm-date-range-dialog'), import('./vlm-time-range-dialog')]), 60_000);

  beforeEach(() => {
    vi.useFakeTimers();
    // The dialogs get the web adapter as their platform.
    TestBed.configureTestingModule({ providers: [{ provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter }] });
    document.body.append(TestBed.createComponent(Page).nativeElement);
    service = TestBed.inject(StandardDialogService);
  });

  afterEach(() => vi.useRealTimers());

  it('asks before a deletion, with markup but never with that of a name', async () => {
    provoked('sanitizing HTML');
    const name = '<img src="x" onerror="alert(1)"> & Sons';
    const data: DestructiveData = { preText: 'one<br>two<script>three</script>', boldText: escapeMarkup(name) };
    const answer = service.showDestructiveDialog(data);
    // The line break adds no text and the script vanishes with its content, so 'onetwo' is left,
    // followed by the name, tags and all, as literal text.
    expect(dialog().querySelector('vlm-dialog3-body')?.textContent).toBe(`onetwo${name}`);
    // The one match is the line break from preText; the name has produced no image.
    expect(dialog().querySelectorAll('br, img, script').length).toBe(1);
    // The labels were missing in the object passed in, and the dialog has written them into it.
    expect(data).toMatchObject({ cancelText: 'Cancel', destructiveText: 'Confirm Deletion' });
    await press('Confirm Deletion');
    expect(await answer).toBe(true);
  });

  it('leaves the dismissive button out only when it is told to', async () => {
    for (const [cancelText, expected] of [
      [null, ['Submit']],
      ['', ['Cancel', 'Submit']],
    ] as const) {
      const answer = service.showConfirm3Dialog({ cancelText });
      expect(labels()).toEqual(expected);
      await press(expected[0]);
      // With null the first label is Submit, so the answer is true; with an empty text it is
      // Cancel, so the answer is false.
      expect(await answer).toBe(cancelText === null);
    }
  });

  it('saves a range of dates only when both are there and in order', async () => {
    const start = new Date(2027, 0, 4);
    const answer = service.dateRangeGrayDialog('', 'Start Date', 'End Date', start, start);
    // The dialog's class comes from a dynamic import, so there are no inputs to type into before
    // that has settled.
    await vi.dynamicImportSettled();
    await type(1, 'Jan 03, 2027');
    expect(dialog().textContent).toContain('Start Date cannot be after End Date');
    // January 3 lies before the start, January 4, so this press must not answer; neither must the
    // next one, with an empty end date.
    await press('Save Range');
    await type(1, '');
    expect(dialog().textContent).not.toContain('cannot be after');
    await press('Save Range');
    await type(1, 'Jan 04, 2027');
    await press('Save Range');
    // Start and end on the same day count as in order.
    expect(await answer).toEqual({ start, end: start });
  });

  it('does not save equal times', async () => {
    const nine = new Date(2027, 0, 4, 9);
    const answer = service.timeRangeGrayDialog('', 'Open', 'Close', nine, nine);
    await vi.dynamicImportSettled();
    await press('Save');
    // Equal times block saving without showing the error text.
    expect(dialog().textContent).not.toContain('should be less than');
    await type(0, '08');
    await type(1, '30');
    await press('Save');
    // Typing 08 and 30 changes the hour and minute of the start but keeps its day.
    expect(await answer).toEqual({ start: new Date(2027, 0, 4, 8, 30), end: nine });
  });
});
