import type { UploadedMedia } from '../../business/media/media-item';
import type { IdNameRecord } from '../../core/id-name-record';

/** How far the registration of a company or of a use case is. */
export const TenDlcStage = { notSubmitted: 1, inReview: 2, approved: 3, rejected: 4, vettedApproved: 5 } as const;
export type TenDlcStage = (typeof TenDlcStage)[keyof typeof TenDlcStage];

export const isApproved = (stage?: TenDlcStage): boolean =>
  stage === TenDlcStage.approved || stage === TenDlcStage.vettedApproved;

export interface TenDlcUseCase {
  description: string;
  throughput: number;
  stage: TenDlcStage;
  /** Several entries may share one. */
  refNo?: string;
  header: string;
}

export interface TenDlcCompany {
  id?: number;
  name?: string;
  stage: TenDlcStage;
  isRegistered?: boolean;
  header: string;
  useCases: TenDlcUseCase[];
}

/** Where an account stands with the carriers. */
export interface TenDlcState {
  companies: TenDlcCompany[];
  /** The first one, else one that has not been submitted. */
  company: TenDlcCompany;
  isRegistered?: boolean;
  useCases: TenDlcUseCase[];
  isExpertMode: boolean;
}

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
  tcrBrandId?: unknown;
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
