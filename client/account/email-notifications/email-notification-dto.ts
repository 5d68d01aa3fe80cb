export interface EmailNotificationDto {
  Id: number;
  LocationId: number;
  EmailAddress: string;
}
