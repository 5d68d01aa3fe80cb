import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PaymentRequester } from './payment-requester';
import type { PaymentDialogOptions } from './payment-requester';
import type { PaymentDialogState } from './vlm-payment-dialog';
import { VlmPaymentDialog } from './vlm-payment-dialog';

@Component({
  selector: 'vlm-test',
  imports: [VlmPaymentDialog],
  template: `<button
    [vlmPaymentDialog]="options()"
    [paymentsDisabled]="isOff()"
    (dialogStateChange)="states.push($event)"
  >
    Request payment
  </button>`,
})
class Test {
  readonly options = signal<PaymentDialogOptions>({ phoneNumber: '2025550131', isEnabled: true });
  readonly isOff = signal(false);
  readonly states: PaymentDialogState[] = [];
}

it('asks for a payment only where payments are on, and tells how the dialog ended', async () => {
  const requestPayment = vi.fn().mockResolvedValueOnce(true);
  TestBed.configureTestingModule({ providers: [{ provide: PaymentRequester, useValue: { requestPayment } }] });
  const fixture = TestBed.createComponent(Test);
  const { options, isOff, states } = fixture.componentInstance;
  // The first wait lets changed signals reach the directive's inputs before the click.
  const click = async () => {
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    await fixture.whenStable();
  };
  await click();
  isOff.set(true);
  await click();
  // Switched back on, so that the third click is stopped by isEnabled alone.
  isOff.set(false);
  options.update((value) => ({ ...value, isEnabled: false }));
  await click();
  expect(requestPayment).toHaveBeenCalledExactlyOnceWith({ phoneNumber: '2025550131', isEnabled: true });
  // Stopped clicks return before the first emit, so only the first click leaves a pair of states.
  expect(states).toEqual([{ isOpen: true }, { isOpen: false, res: true }]);
});
