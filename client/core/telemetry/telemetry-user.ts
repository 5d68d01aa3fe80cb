import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

export interface TelemetryUser {
  userId: number;
  userName: string;
  accountId: number;
}

/** Who is signed in, a value for each sign-in; start-up binds it to the session's announcements. */
export const TELEMETRY_USER = new InjectionToken<Observable<TelemetryUser>>('TELEMETRY_USER');
