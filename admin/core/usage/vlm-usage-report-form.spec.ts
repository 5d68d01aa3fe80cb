import { TestBed } from '@angular/core/testing';
import { VlmUsageReportForm } from './vlm-usage-report-form';

it('asks for a report of one day or more, and says what is wrong with other dates', async () => {
  const fixture = TestBed.createComponent(VlmUsageReportForm);
  const form = fixture.nativeElement as HTMLElement;
  const reports: string[][] = [];
  fixture.componentInstance.usageReport.subscribe(({ start, end }) =>
    reports.push([start.toDateString(), end.toDateString()]),
  );
  await fixture.whenStable();
  const errors = async (...dates: string[]) => {
    form.querySelectorAll<HTMLInputElement>('input').forEach((box, i) => {
      box.value = dates[i];
      box.dispatchEvent(new Event('input'));
    });
    await fixture.whenStable();
    form.querySelector('form')!.requestSubmit();
    return [...form.querySelectorAll('vlm-control-errors')].map(({ textContent }) => textContent.trim());
  };
  const unreadable = 'Please enter a valid date format (month/day/year).';

  expect(await errors('02/30/2026', '')).toEqual([unreadable, unreadable]);
  expect(await errors('03/02/2026', '03/01/2026')).toEqual([
    'Please select an start date that occurs before your end date.',
    'Please select an end date that occurs after your start date.',
  ]);
  expect(reports).toEqual([]);
  expect(await errors('03/01/2026', '03/01/2026')).toEqual(['', '']);
  expect(reports).toEqual([['Sun Mar 01 2026', 'Sun Mar 01 2026']]);
});
