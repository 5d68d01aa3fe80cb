import type { Type } from '@angular/core';
import { InjectionToken } from '@angular/core';

/** Loads the contact's form for the place beside a conversation. It takes `data`, and tells `onSave` and `onCancel`. */
export const CONTACT_PANEL = new InjectionToken<() => Promise<Type<unknown>>>('CONTACT_PANEL');
