export interface EnableEscalationDto {
  /** The dashboard's. */
  Id: number;
  EscalationPhoneNumber: string;
  /** From 1 to 180. */
  MinutesUntilEscalation: number;
  IsAutoResolveEscalatedMessages: boolean;
}

export interface DisableEscalationDto {
  /** The dashboard's. */
  Id: number;
}

export interface EscalationReply {
  WasSuccessful: boolean;
  /** The server's reason when it has refused. */
  ErrorMessage?: string | null;
}
