/*
 * Hosts the button ahead of the section it folds and drives it in three ways: the default, a click
 * and the service. Each step waits for rendering before it looks at the section's class.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmCollapseButton } from './vlm-collapse-button';
import { VlmCollapseButtonService } from './vlm-collapse-button-service';

@Component({
  imports: [VlmCollapseButton],
  providers: [VlmCollapseButtonService],
  template: `
    <vlm-collapse-button defaultCollapsed [collapseElementId]="id()" (onCollapse)="reports.push($event)" />
    <div [id]="id()"></div>
  `,
})
class Screen {
  readonly id = signal('history');
  readonly reports: boolean[] = [];
}

it('VlmCollapseButton folds a section that comes after it, and obeys the service', async () => {
  const fixture = TestBed.createComponent(Screen);
  const page = fixture.nativeElement as HTMLElement;
  // foldElement finds the section through the document, so the page has to be attached to it.
  document.body.append(page);
  const isFolded = async () => {
    await fixture.whenStable();
    return page.querySelector('#history')!.classList.contains('vlm-collapsed');
  };
  expect(await isFolded()).toBe(true);
  page.querySelector('button')!.click();
  expect(await isFolded()).toBe(false);
  // Taken from the screen's injector, which gives the button the same instance.
  fixture.debugElement.injector.get(VlmCollapseButtonService).toggleCollapsed('history');
  expect(await isFolded()).toBe(true);
  // The default counts as a toggle too, hence the leading true.
  expect(fixture.componentInstance.reports).toEqual([true, false, true]);
});
