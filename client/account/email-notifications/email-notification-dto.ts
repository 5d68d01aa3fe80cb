/**
 * A recipient as the server names it, with capitalised fields.
 */
export interface EmailNotificationDto {
  Id: number;
  LocationId: LocationId;
  EmailAddress: string;
}
