import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmCategoryChart } from './vlm-category-chart';

it('shows a tapped category until another place is tapped, and one under the mouse until that leaves', async () => {
  const fixture = TestBed.createComponent(VlmCategoryChart<number>, {
    bindings: [
      inputBinding('name', () => 'Reviews'),
      inputBinding('items', () => [3, 5]),
      inputBinding('series', () => [{ name: 'New', color: 'red', getValue: (item: number) => item }]),
      inputBinding('getLabel', () => (item: number) => [String(item)]),
    ],
  });
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const area = page.querySelector('[role=slider]')!;
  const pointed = (pointerType: string) => {
    page.querySelectorAll('.category-chart__group')[1].dispatchEvent(new PointerEvent('pointerdown', { pointerType }));
    area.dispatchEvent(new PointerEvent('pointerleave', { pointerType }));
    return fixture.componentInstance.point()?.dataItem;
  };
  expect(pointed('touch')).toBe(5);
  area.dispatchEvent(new FocusEvent('blur'));
  expect(fixture.componentInstance.point()).toBeUndefined();
  expect(pointed('mouse')).toBeUndefined();
  vi.unstubAllGlobals();
});
