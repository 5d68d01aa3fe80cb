export { TendlcCompanyDetails } from './company/tendlc-company-details';
export { TendlcCompanyFields } from './company/tendlc-company-fields';
export { TendlcUsecaseDetails } from './use-case/tendlc-usecase-details';
export { TendlcUsecaseScriptService } from './use-case/tendlc-usecase-script-service';
export { TendlcUsecaseSteps } from './use-case/tendlc-usecase-steps';
