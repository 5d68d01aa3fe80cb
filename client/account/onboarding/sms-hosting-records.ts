/** The carrier partner that hosts a number; the same as a dashboard's `carrierId`. */
export const HostingProvider = { Twilio: 1, Bandwidth: 2 } as const;
export type HostingProvider = (typeof HostingProvider)[keyof typeof HostingProvider];

/** How far a number is on its way to texting. */
export type OnboardingStatus =
  | 'notStarted'
  /** The letter of authorisation waits for its signature. */
  | 'loaSubmitted'
  | 'loaSigned'
  | 'carrierProcessing'
  | 'failed'
  | 'completed'
  | 'hosted';

/** Whether the number can text. */
export const isHosted = (status?: string): boolean => status === 'completed' || status === 'hosted';

/** Whether the letter is signed, and the number in the hands of its carrier. */
export const isWithCarrier = (status?: string): boolean => status === 'loaSigned' || status === 'carrierProcessing';

/** What the letter of authorisation is made from. */
export interface OnboardingLoaRequest {
  /** The number to host. */
  phoneNumber: string;
  firstName: string;
  lastName: string;
  email: string;
  jobTitle: string;
  streetAddress: string;
  city: string;
  /** The two letters of the state or province. */
  state: string;
  postalCode: string;
  countryCode: string;
}

/** How far a user has come with setting up a number, and what was entered on the way. */
export interface SmsHostingState {
  currentStep: string;
  countryCode: string;
  areaCode: number | null;
  /** The new number that was chosen. */
  phone: string;
  /** The office number as it was typed. */
  phoneNumberToCheck: string;
  verificationAttempts: number;
  hostingProvider: HostingProvider;
  /** The dashboard that has come of it. */
  locationId: LocationId;
  phoneNumber: string;
  onboardingLoaRequest: OnboardingLoaRequest;
  loa: object;
  signUrl: string;
  signatureClientId: string;
  hostedNumberOrderId: number;
}

export interface HostingEligibility {
  phoneNumber: string;
  countryCode: string;
  hostingProvider: HostingProvider;
  isHostingEligible: boolean;
  /** Of a toll-free number; the service spells it so. */
  isToolFree: boolean;
  alreadyInService: boolean;
}

/** The dashboard that a number has got. */
export interface HostedPhoneNumber {
  locationId: LocationId;
  phoneNumber: string;
}

export interface LoaSubmission {
  locationId: LocationId;
  /** Of letters that are signed here. */
  loa?: { signUrl: string; clientId: string; hostedNumberOrderId: number };
}

export interface HostingStatus {
  status: OnboardingStatus;
  /** The number that will be texted when the dashboard is ready. */
  readyNotificationPhoneNumber?: string;
  /** Of whoever signs the letter. */
  email?: string;
}
