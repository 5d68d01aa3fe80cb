import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationService } from '../navigation-service';
import { VlmQueueNav } from './page-nav-directives';
import { VlmThreadNav } from './record-nav-directives';

@Component({
  selector: 'vlm-test-links',
  imports: [VlmQueueNav, VlmThreadNav],
  template: `
    <button vlmQueueNav [disabled]="isBusy()">Queue</button>
    <span [vlmThreadNav]="contactId()">Conversation</span>
  `,
})
class TestLinks {
  readonly isBusy = signal(true);
  readonly contactId = signal(42);
}

it('opens the page of the moment on a click, and none while disabled', async () => {
  const navigation = { navigateToQueue: vi.fn(), navigateToThread: vi.fn() };
  TestBed.configureTestingModule({ providers: [{ provide: NavigationService, useValue: navigation }] });
  const fixture = TestBed.createComponent(TestLinks);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const [queue, conversation] = [page.querySelector('button')!, page.querySelector('span')!];

  queue.dispatchEvent(new MouseEvent('click'));
  expect(queue.disabled).toBe(true);
  expect(navigation.navigateToQueue).not.toHaveBeenCalled();
  conversation.click();
  expect(navigation.navigateToThread).toHaveBeenLastCalledWith(42);

  fixture.componentInstance.isBusy.set(false);
  fixture.componentInstance.contactId.set(43);
  await fixture.whenStable();
  queue.click();
  expect(navigation.navigateToQueue).toHaveBeenCalledOnce();
  conversation.click();
  expect(navigation.navigateToThread).toHaveBeenLastCalledWith(43);
});
