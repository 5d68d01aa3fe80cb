/*
 * Clicks through the box and its menu on a small host, and compares the events sent with the value
 * bound by ngModel.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { VlmSelectAll } from './vlm-select-all';

@Component({
  imports: [FormsModule, VlmSelectAll],
  template: `<vlm-select-all [(ngModel)]="isSelected" (onToggle)="toggles.push($event)" />`,
})
class Screen {
  readonly isSelected = signal(false);
  readonly toggles: boolean[] = [];
}

it('VlmSelectAll reports every choice once, also one that changes nothing', async () => {
  const fixture = TestBed.createComponent(Screen);
  const { isSelected, toggles } = fixture.componentInstance;
  const page = fixture.nativeElement as HTMLElement;
  const click = async (selector: string) => {
    // Waits first, so that the click meets a page that shows the result of the one before.
    await fixture.whenStable();
    page.querySelector<HTMLElement>(selector)!.click();
  };
  await click('.vlm-checkbox');
  // The first row is "Select All". The value is true already, yet a second true is reported.
  await click('.select-all__selector-row');
  expect([toggles, isSelected()]).toEqual([[true, true], true]);
  await click('.select-all__selector-row:last-child');
  expect([toggles, isSelected()]).toEqual([[true, true, false], false]);
});
