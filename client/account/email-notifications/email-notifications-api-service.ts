/*
 * Reads, adds and removes the e-mail recipients of a dashboard through the signed-in API.
 * Recipients that come back are renamed from the server's capitalised fields to the client's, so
 * callers deal with one shape only.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { EmailNotificationDto } from './email-notification-dto';

/** Somebody who gets each text to a dashboard by e-mail, too. */
export interface EmailNotification {
  id: number;
  locationId: LocationId;
  emailAddress: string;
}

/**
 * The only place where the two spellings meet; a new field has to be added here, too.
 */
function mapDtoToEmailNotification({ Id, LocationId, EmailAddress }: EmailNotificationDto): EmailNotification {
  return { id: Id, locationId: LocationId, emailAddress: EmailAddress };
}

/** Reads and changes who gets a dashboard's texts by e-mail. */
@Service()
export class EmailNotificationsApiService {
  private readonly authApiService = inject(AuthApiService);

  async getEmailNotifications(locationId: LocationId): Promise<EmailNotification[]> {
    // The server may answer null instead of an empty list, and callers get an empty array for it.
    const recipients = await this.authApiService.get<EmailNotificationDto[] | null>('SmsEmails/Get', { locationId });
    return (recipients ?? []).map(mapDtoToEmailNotification);
  }

  deleteEmailNotication(smsEmailId: number): Promise<unknown> {
    return this.authApiService.delete('SmsEmails/Delete', { smsEmailId });
  }

  async createEmailNotication(LocationId: LocationId, EmailAddress: string): Promise<EmailNotification> {
    const body = { EmailAddress, LocationId };
    // The record is built from the answer and not from the arguments, as only the server knows the
    // new id.
    return mapDtoToEmailNotification(await this.authApiService.post<EmailNotificationDto>('SmsEmails/Post', body));
  }
}
