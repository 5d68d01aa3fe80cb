import type { UploadedMedia } from '../media/media-item';
import type { IdNameRecord } from '../../core/id-name-record';

/** A row of a table that the service shares. */
export interface TenDlcOption extends IdNameRecord {
  description?: string;
}

export interface TenDlcUseCaseDefinition extends IdNameRecord {
  description: string;
  /** Its user says which of the others it is made of. */
  hasSubUseCases?: boolean;
  /** It can't be a part of another one. */
  notsub?: boolean;
}

export interface TenDlcCompanyDetails {
  id?: number;
  entityType?: IdNameRecord;
  name?: string;
  legalName?: string;
  ein?: string;
  einCountry?: IdNameRecord;
  brandPhoneNumber?: string;
  streetAddress?: string;
  city?: string;
  state?: string;
  postalCode?: string;
  country?: IdNameRecord;
  email?: string;
  stockSymbol?: string;
  stockExchange?: IdNameRecord;
  tenDlcVertical?: TenDlcOption;
  website?: string;
  privacyPolicyUrl?: string;
  termsAndConditionsUrl?: string;
  businessType?: IdNameRecord;
  alternateBusinessId?: string;
  isCompleted?: boolean;
  campaignVerificationToken?: string;
  businessContactEmail?: string;
  createdBy?: unknown;
  /** Under which the carriers' registry knows it. */
  tcrBrandId?: string;
}

export interface TenDlcSubUseCase extends IdNameRecord {
  checked: boolean;
}

export interface TenDlcUseCaseDetails {
  id?: number;
  tenDlcVertical?: TenDlcOption;
  useCaseId?: number;
  subUseCases: TenDlcSubUseCase[];
  description?: string;
  sampleMessage1?: string;
  sampleMessage2?: string;
  sampleMessage3?: string;
  sampleMessage4?: string;
  optInDescription?: string;
  loanOrDirectLending?: boolean;
  isCompleted?: boolean;
  refNo?: string;
  optInMethodId?: number;
  voiceOptInScript?: string;
  optInFormURL?: string;
  optInWebsiteUrl?: string;
  optInInstructions?: string;
  privacyPolicyUrl?: string;
  /** The stored document as the uploader shows it. */
  optInDocs?: UploadedMedia[];
}
