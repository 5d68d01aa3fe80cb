/*
 * The server's answer on registration: companies with their use cases, where either list may be
 * missing or null and needs a fallback.
 */
import type { TenDlcStage } from '../tendlc-state';

export interface TenDlcUseCaseDto {
  description: string;
  throughput: number;
  stage: TenDlcStage;
  refNo?: string;
}

export interface TenDlcCompanyDto {
  id: number;
  name: string;
  stage: TenDlcStage;
  isRegistered: boolean;
  useCases?: TenDlcUseCaseDto[] | null;
}

export interface TenDlcStateDto {
  companies?: TenDlcCompanyDto[] | null;
  isExpertMode: boolean;
}
