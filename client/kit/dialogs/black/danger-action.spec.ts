import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { PLATFORM_SPECIFIC } from '../../../core/platform/platform-adapter';
import { WebPlatformAdapter } from '../../../core/platform/web-platform-adapter';
import { BeforeChangeValueAccessor } from '../../inputs/control/before-change-value-accessor';
import { VlmButton } from '../buttons/vlm-button';
import { VlmDialogHost } from '../vlm-dialog-host';
import { VlmConfirmDangerActionButton } from './vlm-confirm-danger-action-button';
import { VlmConfirmDangerActionControl } from './vlm-confirm-danger-action-control';

@Component({ selector: 'vlm-switch', template: `<button (click)="valueChanged(!innerValue)">Do not bill</button>` })
class Switch extends BeforeChangeValueAccessor<boolean> {}

@Component({
  selector: 'vlm-page',
  imports: [FormsModule, Switch, VlmButton, VlmConfirmDangerActionButton, VlmConfirmDangerActionControl, VlmDialogHost],
  template: `
    <vlm-button [vlmConfirmDangerActionDialog]="{ data }" [loading]="busy()" (onClick)="log.push('clicked')"
      >Cancel account</vlm-button
    >
    <vlm-switch
      [vlmConfirmDangerActionDialog]="{ data }"
      [ngModel]="false"
      (ngModelChange)="log.push($event)"
      (vlmConfirmDangerActionResult)="log.push($event?.reason)"
    />
    <div vlmDialogHost></div>
  `,
})
class Page {
  readonly data = { header: '', text: '', needReason: true, confirmText: 'Yes', cancelText: 'No' };
  readonly busy = signal(false);
  readonly log: unknown[] = [];
}

describe('what a danger confirmation guards', () => {
  let page: Page;
  const press = async (label: string) => {
    [...document.querySelectorAll('button')].find((button) => button.textContent?.trim() === label)!.click();
    await vi.advanceTimersByTimeAsync(500);
  };
  const giveReason = async (text: string) => {
    const reason = document.querySelector('textarea')!;
    reason.value = text;
    reason.dispatchEvent(new Event('input'));
    await vi.advanceTimersByTimeAsync(0);
  };

  beforeEach(async () => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [{ provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter }] });
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    await vi.advanceTimersByTimeAsync(0);
    document.body.append(fixture.nativeElement);
    page = fixture.componentInstance;
  });

  afterEach(() => vi.useRealTimers());

  it('is a button that acts only after the reason was given, and never while it is busy', async () => {
    await press('Cancel account');
    await press('Yes');
    expect(page.log).toEqual([]);
    await giveReason(' ');
    await press('Yes');
    expect(page.log).toEqual(['clicked']);

    page.busy.set(true);
    await vi.advanceTimersByTimeAsync(20);
    await press('Cancel account');
    expect(document.querySelector('[role="dialog"]')).toBeNull();
  });

  it('is a switch that turns on only when confirmed, and off without a question', async () => {
    await press('Do not bill');
    await press('No');
    expect(page.log.splice(0)).toEqual([undefined]);
    await press('Do not bill');
    await giveReason('Charity');
    await press('Yes');
    expect(page.log.splice(0)).toEqual(['Charity', true]);
    await press('Do not bill');
    expect(page.log).toEqual([false]);
  });
});
