/** What has not been entered yet is missing or null. */
type Entered<T> = { [Name in keyof T]?: T[Name] | null };

/** The company as it is registered with the carriers. */
export type BrandRegistrationDto = Entered<{
  id: number;
  tenDlcEntityTypeId: number;
  name: string;
  legalName: string;
  ein: string;
  /**
   * Letters, not an id: the client looks them up by the name of a row in eINCountries, and sends
   * that name back.
   */
  einCountryCode: string;
  brandPhoneNumber: string;
  streetAddress: string;
  city: string;
  state: string;
  postalCode: string;
  countryCode: string;
  email: string;
  stockSymbol: string;
  stockExchangeId: number;
  tenDlcVerticalId: number;
  businessTypeId: number;
  websiteUrl: string;
  privacyPolicyUrl: string;
  termsAndConditionsUrl: string;
  alternateBusinessId: string;
  isCompleted: boolean;
  campaignVerificationToken: string;
  businessContactEmail: string;
  createdBy: unknown;
  tcrBrandId: string;
}>;

export type UseCaseDetailsDto = Entered<{
  id: number;
  tenDlcVerticalId: number;
  useCaseId: number;
  description: string;
  sampleMessage1: string;
  sampleMessage2: string;
  sampleMessage3: string;
  sampleMessage4: string;
  optInDescription: string;
  loanOrDirectLending: boolean;
  isCompleted: boolean;
  refNo: string;
  /**
   * Ids of rows in useCaseDefinitions. The client ticks the rows that are named here and writes
   * back the ticked ones, so [3, 99] returns as [3].
   */
  subUseCaseIds: number[];
  optInMethodId: number;
  voiceOptInScript: string;
  /**
   * The address from which the client builds its optInDocs. That list isn't sent back; this text
   * is what carries the document.
   */
  optInFormURL: string;
  optInWebsiteUrl: string;
  optInInstructions: string;
  privacyPolicyUrl: string;
}>;
