import type { Type } from '@angular/core';
import { InjectionToken } from '@angular/core';

/** Loads the payments of a contact, which take the input `contactId`; they lie above the contacts. Start-up binds it. */
export const CONTACT_PAYMENTS = new InjectionToken<() => Promise<Type<unknown>>>('CONTACT_PAYMENTS');
