/** A message that carries one of the wanted tags. */
export interface MessageTagsReportItemDto {
  MessageTimestamp: string;
  MessageText: string;
  /** "S" for what the business sent. */
  MessageDirection: string;
  MessageIsRedacted: boolean;
  CustomerPhoneNumber: string;
  ResponsedByUserName: string | null;
  ContactName: string;
  Tag: string;
}
