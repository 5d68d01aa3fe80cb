export interface EnableEscalationDto {
  Id: LocationId;
  EscalationPhoneNumber: string;
  /** From 1 to 180. */
  MinutesUntilEscalation: number;
  IsAutoResolveEscalatedMessages: boolean;
}

export interface DisableEscalationDto {
  Id: LocationId;
}

export interface EscalationReply {
  WasSuccessful: boolean;
  /** The server's reason when it has refused. */
  ErrorMessage?: string | null;
}
