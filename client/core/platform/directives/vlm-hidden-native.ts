import type { OnInit } from '@angular/core';
import { Directive, inject } from '@angular/core';
import { PlatformService } from '../platform-service';
import { OptionalBlock } from './optional-block';

/** A block for all devices but phones with their own pickers. */
@Directive({ selector: '[vlmHiddenNative]' })
export class VlmHiddenNative extends OptionalBlock implements OnInit {
  private readonly platformService = inject(PlatformService);

  ngOnInit(): void {
    this.setShown(!this.platformService.isNativeDevice());
  }
}
