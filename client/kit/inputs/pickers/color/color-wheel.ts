import { Component, computed, input, linkedSignal, output } from '@angular/core';
import type { Hex, Hsv } from './color-math';
import { toHex, toHsv } from './color-math';

const RADIUS = 125;

/** Hue and saturation on a wheel, brightness on a slider under it. For the keyboard each of them is a slider. */
@Component({
  selector: 'vlm-color-wheel',
  template: `
    <input
      #hue
      type="range"
      class="vlm-visually-hidden"
      max="359"
      aria-label="Hue"
      [value]="hsv().hue"
      (input)="change({ hue: hue.valueAsNumber })"
      (change)="end.emit(hex())"
    />
    <input
      #saturation
      type="range"
      class="vlm-visually-hidden"
      max="1"
      step="0.01"
      aria-label="Saturation"
      [value]="hsv().saturation"
      (input)="change({ saturation: saturation.valueAsNumber })"
      (change)="end.emit(hex())"
    />
    <div
      class="vlm-color-wheel__disc"
      [style.--shade]="1 - hsv().brightness"
      (pointerdown)="grab($event)"
      (pointermove)="drag($event)"
      (pointerup)="drop()"
      (pointercancel)="drop()"
    >
      <div
        class="vlm-color-wheel__handle"
        [style.left.px]="handle().x"
        [style.top.px]="handle().y"
        [style.background]="hex()"
      ></div>
    </div>
    <input
      #brightness
      type="range"
      class="vlm-color-wheel__brightness"
      max="1"
      step="0.01"
      aria-label="Brightness"
      [value]="hsv().brightness"
      (input)="change({ brightness: brightness.valueAsNumber })"
      (change)="end.emit(hex())"
    />
  `,
  styleUrl: './color-wheel.scss',
})
export class ColorWheel {
  readonly color = input<Hex>('#ffffff');
  /** While the user moves the wheel. */
  readonly move = output<Hex>();
  /** When the user lets go. */
  readonly end = output<Hex>();

  protected readonly hsv = linkedSignal<Hex, Hsv>({
    source: this.color,
    // Greys have no hue, and black not even a saturation, so the wheel keeps its own for a colour that it gave.
    computation: (color, last) => (last && toHex(last.value) === color ? last.value : toHsv(color)),
  });
  protected readonly hex = computed(() => toHex(this.hsv()));
  protected readonly handle = computed(() => {
    const { hue, saturation } = this.hsv();
    const angle = (-hue * Math.PI) / 180;
    return {
      x: RADIUS + RADIUS * saturation * Math.cos(angle),
      y: RADIUS + RADIUS * saturation * Math.sin(angle),
    };
  });
  private isHeld = false;

  protected change(part: Partial<Hsv>): void {
    this.hsv.update((hsv) => ({ ...hsv, ...part }));
    this.move.emit(this.hex());
  }

  protected grab(event: PointerEvent): void {
    this.isHeld = true;
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    this.drag(event);
  }

  protected drag(event: PointerEvent): void {
    if (!this.isHeld) return;
    const [x, y] = [event.offsetX - RADIUS, event.offsetY - RADIUS];
    const degrees = (Math.atan2(y, x) * 180) / Math.PI;
    this.change({ hue: (360 - degrees) % 360, saturation: Math.min(1, Math.hypot(x, y) / RADIUS) });
  }

  protected drop(): void {
    if (this.isHeld) this.end.emit(this.hex());
    this.isHeld = false;
  }
}
