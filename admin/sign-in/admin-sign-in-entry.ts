import { Service } from '@angular/core';
import { SignInEntry } from '@client/sign-in';

/** The portal opens as soon as somebody is signed in: there is nothing else to load. */
@Service()
export class AdminSignInEntry extends SignInEntry {
  override readonly slogan = 'The staff portal: every account, in one place.';

  async enter(): Promise<boolean> {
    return true;
  }

  leave(): void {}
}
