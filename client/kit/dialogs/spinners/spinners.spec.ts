import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmContentSpinner } from './vlm-content-spinner';
import { VlmGlobalSpinner } from './vlm-global-spinner';
import { VlmSpinnerService } from './vlm-spinner-service';

@Component({
  selector: 'vlm-page',
  imports: [VlmContentSpinner, VlmGlobalSpinner],
  template: `
    <vlm-content-spinner id="plain" />
    <vlm-content-spinner id="thread" name="thread" />
    <vlm-content-spinner id="local" local />
    <vlm-global-spinner id="global" />
    <vlm-global-spinner id="named" name="sign-in" />
  `,
})
class Page {}

it('shows the spinners that a request is meant for', async () => {
  const service = TestBed.inject(VlmSpinnerService);
  service.showContentSpinner(true);
  const fixture = TestBed.createComponent(Page);
  const shown = async () => {
    await fixture.whenStable();
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
    return [...(fixture.nativeElement as HTMLElement).children].filter((e) => e.querySelector('img')).map((e) => e.id);
  };
  expect(await shown()).toEqual(['plain', 'thread', 'global']);
  service.showContentSpinner(false, 'thread');
  service.showGlobalSpinner(false, 'sign-in');
  expect(await shown()).toEqual(['plain', 'global']);
  service.showContentSpinner(false);
  service.showContentSpinner(true, 'thread');
  service.showGlobalSpinner(true, 'sign-in');
  service.showGlobalSpinner(false);
  expect(await shown()).toEqual(['thread', 'named']);
});
