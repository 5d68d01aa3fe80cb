import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PLATFORM_SPECIFIC } from '../../../core/platform/platform-adapter';
import { WebPlatformAdapter } from '../../../core/platform/web-platform-adapter';
import { VlmButton } from '../buttons/vlm-button';
import { VlmDialogHost } from '../vlm-dialog-host';
import { VlmConfirmDangerActionButton } from './vlm-confirm-danger-action-button';

@Component({
  selector: 'vlm-page',
  imports: [VlmButton, VlmConfirmDangerActionButton, VlmDialogHost],
  template: `
    <vlm-button [vlmConfirmDangerActionDialog]="{ data }" [loading]="busy()" (onClick)="clicks.push($event.type)"
      >Cancel account</vlm-button
    >
    <div vlmDialogHost></div>
  `,
})
class Page {
  readonly data = { header: '', text: '', needReason: true, confirmText: 'Yes', cancelText: 'No' };
  readonly busy = signal(true);
  readonly clicks: string[] = [];
}

it('runs a guarded action only after its reason was given, and never while it is busy', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [{ provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter }] });
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  document.body.append(fixture.nativeElement);
  const { busy, clicks } = fixture.componentInstance;
  const press = async (label: string) => {
    [...document.querySelectorAll('button')].find((button) => button.textContent?.trim() === label)!.click();
    await vi.advanceTimersByTimeAsync(500);
  };
  await press('Cancel account');
  expect(document.querySelector('[role="dialog"]')).toBeNull();

  busy.set(false);
  await vi.advanceTimersByTimeAsync(0);
  await press('Cancel account');
  await press('Yes');
  expect(clicks).toEqual([]);
  const reason = document.querySelector('textarea')!;
  reason.value = ' ';
  reason.dispatchEvent(new Event('input'));
  await vi.advanceTimersByTimeAsync(0);
  await press('Yes');
  expect(clicks).toEqual(['click']);
  vi.useRealTimers();
});
