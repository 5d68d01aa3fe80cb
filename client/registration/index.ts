export type { BrandRegistrationDto, UseCaseDetailsDto } from './api/tendlc-dto';
export { TenDlcMapService } from './api/tendlc-map-service';
export { TendlcCompanyDetails } from './company/tendlc-company-details';
export { TendlcCompanyFields } from './company/tendlc-company-fields';
export type { TenDlcCompanyDetails, TenDlcUseCaseDetails } from './tendlc-records';
export { tenDLCVerticals, useCaseDefinitions } from './tendlc-tables';
export { TendlcUsecaseDetails } from './use-case/tendlc-usecase-details';
export { TendlcUsecaseScriptService } from './use-case/tendlc-usecase-script-service';
export { TendlcUsecaseSteps } from './use-case/tendlc-usecase-steps';
