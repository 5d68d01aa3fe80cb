import type { OnInit } from '@angular/core';
import { Directive, inject } from '@angular/core';
import { PlatformService } from '../platform-service';
import { OptionalBlock } from './optional-block';

/** A block for phones with their own pickers. */
@Directive({ selector: '[vlmShowNative]' })
export class VlmShowNative extends OptionalBlock implements OnInit {
  private readonly platformService = inject(PlatformService);

  ngOnInit(): void {
    this.setShown(this.platformService.isNativeDevice());
  }
}
