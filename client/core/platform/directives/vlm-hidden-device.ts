import type { OnChanges } from '@angular/core';
import { Directive, inject, input } from '@angular/core';
import { PlatformService } from '../platform-service';
import { OptionalBlock } from './optional-block';

/** A block for all devices but the listed ones; without a list nobody sees it. */
@Directive({ selector: '[vlmHiddenDevice]' })
export class VlmHiddenDevice extends OptionalBlock implements OnChanges {
  readonly vlmHiddenDevice = input<readonly string[]>();
  private readonly platformService = inject(PlatformService);

  ngOnChanges(): void {
    const devices = this.vlmHiddenDevice();
    if (devices) this.setShown(!devices.includes(this.platformService.device));
  }
}
