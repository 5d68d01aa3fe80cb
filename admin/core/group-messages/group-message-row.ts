/** A text for many, as the server sends it to the lists of all accounts. */
export interface GroupMessageRowDto {
  id: number;
  accountId: number;
  companyName: string;
  messageDateTime: string;
  /** So many texts have gone out, of the total. */
  sent: number;
  total: number;
  dashboardDescription: string;
  sendingUserName: string;
  sendingUserMail: string;
  message: string;
  /** None for one that was sent at once. */
  scheduledDateTime: string | null;
}

export interface GroupMessageRow extends Omit<GroupMessageRowDto, 'messageDateTime' | 'scheduledDateTime'> {
  messageDateTime: Date | null;
  scheduledDateTime: Date | null;
  /** The dashboard's number. */
  formattedPnoneNumber?: string;
  status?: string;
}
