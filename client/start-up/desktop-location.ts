import { HashLocationStrategy } from '@angular/common';
import { Injectable } from '@angular/core';

/** Keeps the page's file name in front of the route, without which a reload would open the file's folder. */
@Injectable()
export class DesktopLocation extends HashLocationStrategy {
  override prepareExternalUrl(internal: string): string {
    return location.pathname + super.prepareExternalUrl(internal);
  }
}
