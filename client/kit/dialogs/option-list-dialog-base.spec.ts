import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PLATFORM_SPECIFIC } from '../../core/platform/platform-adapter';
import { WebPlatformAdapter } from '../../core/platform/web-platform-adapter';
import { VlmItemApply } from '../popups/vlm-item-apply';
import { VlmItemCancel } from '../popups/vlm-item-cancel';
import { DialogService } from './dialog-service';
import { OptionListDialogBase } from './option-list-dialog-base';
import { VlmDialogHost } from './vlm-dialog-host';

const tags = signal<string[]>([]);

@Component({
  selector: 'vlm-tags',
  imports: [VlmItemApply, VlmItemCancel],
  template: `
    @for (tag of tags(); track tag) {
      <button [vlmItemApply]="tag">{{ tag }}</button>
    }
    <button vlmItemCancel>Cancel</button>
  `,
})
class Tags extends OptionListDialogBase<undefined, string> {
  static readonly modalIdentifier = 'Tags_MODAL';
  readonly tags = tags;
}

@Component({ selector: 'vlm-page', imports: [VlmDialogHost], template: `<div vlmDialogHost></div>` })
class Page {}

it('answers with the option that is clicked, also with one that came after opening', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [{ provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter }] });
  document.body.append(TestBed.createComponent(Page).nativeElement);
  for (const [label, result] of [
    ['VIP', 'VIP'],
    ['Cancel', undefined],
  ]) {
    tags.set([]);
    const closed = TestBed.inject(DialogService).ask(Tags);
    await vi.advanceTimersByTimeAsync(100);
    tags.set(['Recall', 'VIP']);
    await vi.advanceTimersByTimeAsync(100);
    [...document.querySelectorAll('button')].find((button) => button.textContent === label)!.click();
    await vi.advanceTimersByTimeAsync(500);
    expect(await closed).toBe(result);
  }
  vi.useRealTimers();
});
