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
