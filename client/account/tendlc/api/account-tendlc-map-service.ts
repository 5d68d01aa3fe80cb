/*
 * Turns the server's account state into what the pages show, adding headlines to companies and use
 * cases. The state is mapped from the outside in: companies, then their use cases, then the
 * company's headline. Gaps are filled with entries that read as not submitted.
 */
import { Service } from '@angular/core';
import type { TenDlcCompany, TenDlcState, TenDlcUseCase } from '../tendlc-state';
import { TenDlcStage } from '../tendlc-state';
import type { TenDlcCompanyDto, TenDlcStateDto, TenDlcUseCaseDto } from './tendlc-state-dto';

const stageNames: Record<TenDlcStage, string> = {
  [TenDlcStage.notSubmitted]: 'Not Submitted',
  [TenDlcStage.inReview]: 'In Review',
  [TenDlcStage.approved]: 'Approved',
  [TenDlcStage.rejected]: 'Rejected',
  [TenDlcStage.vettedApproved]: 'Approved',
};

/**
 * Stands in for the use case of a company that has none, so that a mapped company has at least one
 * entry.
 */
const nothingSubmitted = { description: '', throughput: 0, stage: TenDlcStage.notSubmitted };

/** Reads where an account stands with the carriers. */
@Service()
export class AccountTendlcMapService {
  mapTenDlcState({ companies, isExpertMode }: TenDlcStateDto): TenDlcState {
    const mapped = (companies ?? []).map((company) => this.mapTendlcCompany(company));
    // The first company speaks for the account. Without one, company becomes a nameless entry
    // headed "Company: Not Submitted", useCases is empty, and isRegistered is left out rather than
    // set to false.
    const [first] = mapped;
    const none: TenDlcCompany = { stage: TenDlcStage.notSubmitted, header: '', useCases: [] };
    return {
      companies: mapped,
      company: first ?? this.recalcHeader(none),
      ...(first ? { isRegistered: first.isRegistered } : {}),
      useCases: first?.useCases ?? [],
      isExpertMode,
    };
  }

  mapTendlcCompany({ id, name, stage, isRegistered, useCases }: TenDlcCompanyDto): TenDlcCompany {
    const entries = useCases?.length ? useCases : [nothingSubmitted];
    const mapped = entries.map((useCase) => this.mapTendlcUseCase(useCase));
    return this.recalcHeader({ id, name, stage, isRegistered, header: '', useCases: mapped });
  }

  mapTendlcUseCase(useCase: TenDlcUseCaseDto): TenDlcUseCase {
    // The table covers the known stages, but the server may send another one; the headline is then
    // empty.
    const name = stageNames[useCase.stage];
    return { ...useCase, header: name ? `Use Case: ${name}` : '' };
  }

  /** The company with the headline of its stage; a stage that is not known leaves the present one. */
  recalcHeader(company: TenDlcCompany): TenDlcCompany {
    const stageName = stageNames[company.stage];
    if (!stageName) return company;
    // The name is shown only once something was submitted: "Company, Harbor: In Review", but
    // "Company: Not Submitted".
    const name = company.stage === TenDlcStage.notSubmitted ? '' : `, ${company.name}`;
    return { ...company, header: `Company${name}: ${stageName}` };
  }
}
