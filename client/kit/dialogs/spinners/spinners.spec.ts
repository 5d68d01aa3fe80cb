import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmContentSpinner } from './vlm-content-spinner';
import { VlmGlobalSpinner } from './vlm-global-spinner';
import { VlmSpinnerService } from './vlm-spinner-service';

@Component({
  selector: 'vlm-page',
  imports: [VlmContentSpinner, VlmGlobalSpinner],
  template: `
    @if (isOpen()) {
      <vlm-content-spinner id="plain" />
      <vlm-content-spinner id="thread" name="thread" />
    }
    <vlm-content-spinner id="queue" name="queue" />
    <vlm-content-spinner id="local" local />
    <vlm-global-spinner id="global" />
    <vlm-global-spinner id="named" name="sign-in" />
  `,
})
class Page {
  readonly isOpen = signal(true);
}

async function setUp() {
  const service = TestBed.inject(VlmSpinnerService);
  // A screen asks before it is drawn.
  service.showContentSpinner(true);
  const fixture = TestBed.createComponent(Page);
  const shown = async () => {
    await fixture.whenStable();
    return [...(fixture.nativeElement as HTMLElement).children].filter((e) => e.querySelector('img')).map((e) => e.id);
  };
  return { service, shown, isOpen: fixture.componentInstance.isOpen };
}

it('shows the spinners that a request is meant for', async () => {
  const { service, shown } = await setUp();
  expect(await shown()).toEqual(['plain', 'thread', 'queue', 'global']);
  service.showContentSpinner(false);
  service.showContentSpinner(true, 'thread');
  service.showGlobalSpinner(true, 'sign-in');
  service.showGlobalSpinner(false);
  expect(await shown()).toEqual(['thread', 'named']);
});

it('shows a content spinner until the last caller has done, and not on the next screen', async () => {
  const { service, shown, isOpen } = await setUp();
  service.showGlobalSpinner(false);
  service.showContentSpinner(true, 'thread');
  service.showContentSpinner(true, 'thread');
  service.showContentSpinner(false);
  service.showContentSpinner(false, 'thread');
  expect(await shown()).toEqual(['thread']);
  service.showContentSpinner(false, 'thread');
  service.showContentSpinner(false, 'thread');
  expect(await shown()).toEqual([]);

  service.showContentSpinner(true, 'thread');
  service.showContentSpinner(true, 'queue');
  expect(await shown()).toEqual(['thread', 'queue']);
  isOpen.set(false);
  await shown();
  isOpen.set(true);
  expect(await shown()).toEqual(['queue']);
});
