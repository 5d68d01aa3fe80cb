import { Component, DestroyRef, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, RouteReuseStrategy } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { LateQueueRemoval } from './late-queue-removal';

const end = vi.fn();

@Component({ selector: 'vlm-test-queue', template: 'Queue' })
class Queue {
  constructor() {
    inject(DestroyRef).onDestroy(end);
  }
}

@Component({ selector: 'vlm-test-next', template: 'Next page' })
class NextPage {}

it('ends the queue once the next page is shown, and opens a new one on the way back', async () => {
  const routes = [
    { path: 'queue', children: [{ path: '', component: Queue }] },
    { path: 'thread', component: NextPage },
  ];
  TestBed.configureTestingModule({
    providers: [provideRouter(routes), { provide: RouteReuseStrategy, useExisting: LateQueueRemoval }],
  });
  const page = await RouterTestingHarness.create('/queue');
  const text = () => (page.fixture.nativeElement as HTMLElement).textContent;
  await page.navigateByUrl('/thread');
  expect(text()).toBe('Next page');
  await vi.waitFor(() => expect(end).toHaveBeenCalledOnce());
  await page.navigateByUrl('/queue');
  expect(text()).toBe('Queue');
  expect(end).toHaveBeenCalledOnce();
});
