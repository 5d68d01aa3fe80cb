import type { OnChanges } from '@angular/core';
import { Directive, inject, input } from '@angular/core';
import { PlatformService } from '../platform-service';
import { OptionalBlock } from './optional-block';

/** A block for the listed devices. */
@Directive({ selector: '[vlmShowDevice]' })
export class VlmShowDevice extends OptionalBlock implements OnChanges {
  readonly vlmShowDevice = input<readonly string[]>();
  private readonly platformService = inject(PlatformService);

  ngOnChanges(): void {
    const devices = this.vlmShowDevice();
    if (devices) this.setShown(devices.includes(this.platformService.device));
  }
}
