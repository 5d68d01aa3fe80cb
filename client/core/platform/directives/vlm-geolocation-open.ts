import { Directive, inject, input } from '@angular/core';
import { PlatformService } from '../platform-service';

/** What the directive reads of a message. */
export interface LocatedMessage {
  isGeolocationResponse: boolean;
  latitude?: number | null;
  longitude?: number | null;
}

/** Opens a map at the place that a contact has answered with. */
@Directive({ selector: '[vlmGeolocationOpen]', host: { '(click)': 'open()' } })
export class VlmGeolocationOpen {
  readonly vlmGeolocationOpen = input<LocatedMessage>();
  private readonly platformService = inject(PlatformService);

  open(): void {
    const message = this.vlmGeolocationOpen();
    if (!message?.isGeolocationResponse) return;
    const query = `api=1&query=${message.latitude},${message.longitude}`;
    void this.platformService.openGoogleMaps(`https://www.google.com/maps/search/?${query}`);
  }
}
