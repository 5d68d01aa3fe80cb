/** What happens when somebody calls a number that only takes texts. */
export const ReceptionistMode = {
  standardMessage: 'standardMessage',
  automatedGreeting: 'automatedGreeting',
  callForwarding: 'callForwarding',
} as const;
export type ReceptionistMode = (typeof ReceptionistMode)[keyof typeof ReceptionistMode];

export interface ReceptionistSettings {
  /** The number that the automated greeting gives callers to call. */
  phoneNumber: string;
  /** The company's name, as the automated greeting speaks it. */
  organizationName: string;
  /** Empty while call forwarding has not been set up. */
  callForwardingPhoneNumber: string;
}

export interface Receptionist {
  mode: ReceptionistMode;
  settings: ReceptionistSettings;
}

/** What the dialogs that edit a receptionist are opened with. They answer with what has been stored. */
export interface ReceptionistEditData {
  receptionist: Receptionist;
  locationId: LocationId;
  /** The dialog's mode is to be switched on, too. */
  enableMode: boolean;
}
