import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { format } from 'date-fns';
import { TestSession } from '../../testing/test-session';
import { DashboardLocalDatePipe } from './dashboard-local-date-pipe';
import { DashboardLocalTimePipe } from './dashboard-local-time-pipe';

const instant = new Date(Date.UTC(2026, 6, 2, 2, 5));

@Component({
  selector: 'vlm-test-row',
  imports: [DashboardLocalDatePipe, DashboardLocalTimePipe],
  template: `{{ instant | vlmDashboardLocalDate: 'yyyy' }}, {{ instant | vlmDashboardLocalTime }}`,
})
class TestRow {
  protected readonly instant = instant;
}

it('follows the current dashboard at once, and falls back to the local time for a zone that nobody knows', async () => {
  const session = new TestSession();
  TestBed.configureTestingModule({ providers: session.providers });
  const fixture = TestBed.createComponent(TestRow);
  const textIn = async (timeZoneId: string): Promise<string> => {
    session.show({ timeZoneId });
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent ?? '';
  };

  expect(await textIn('Eastern Standard Time')).toBe('Jul 1, 2026, 10:05 PM');
  expect(await textIn('US Mountain Standard Time')).toBe('Jul 1, 2026, 7:05 PM');
  expect(await textIn('Europe/Berlin')).toBe('Jul 2, 2026, 4:05 AM');
  const log = vi.spyOn(console, 'error').mockReturnValue();
  expect(await textIn('Nowhere Standard Time')).toBe(`2026, ${format(instant, 'h:mm a')}`);
  expect(log).toHaveBeenCalledExactlyOnceWith('Invalid timezone', 'Nowhere Standard Time', expect.any(RangeError));
});
