import type { OnChanges } from '@angular/core';
import { Directive, inject, input } from '@angular/core';
import type { Platform } from '../platform-adapter';
import { PlatformService } from '../platform-service';
import { OptionalBlock } from './optional-block';

/** A block for all platforms but the listed ones. */
@Directive({ selector: '[vlmHiddenOnPlatform]' })
export class VlmHiddenOnPlatform extends OptionalBlock implements OnChanges {
  readonly vlmHiddenOnPlatform = input.required<readonly Platform[]>();
  private readonly platformService = inject(PlatformService);

  ngOnChanges(): void {
    this.setShown(!this.vlmHiddenOnPlatform().includes(this.platformService.platform));
  }
}
