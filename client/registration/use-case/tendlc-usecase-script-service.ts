/*
 * Names a use case, writes the opt-in script that agents read out, and checks how many sub use
 * cases are chosen. The service keeps no state: details come in and text, a verdict or changed
 * details go out. The script is built from the display name, and withScript() refreshes it for the
 * verbal method, also after edits have been merged.
 */
import { Service } from '@angular/core';
import type { TenDlcUseCaseDefinition, TenDlcUseCaseDetails } from '../../business/registration/tendlc-records';
import { OptInMethod, useCaseDefinitions } from '../../business/registration/tendlc-tables';
import { withChanges } from '../../kit/requests/latest';

type Definitions = readonly TenDlcUseCaseDefinition[];

const leastSubUseCases = 2;
const mostSubUseCases = 5;

/**
 * One name stands alone and no names give an empty string, which the caller relies on for its
 * fallback. Three become 'Care, Alerts and Votes'.
 */
function joined(names: string[]): string {
  return names.length < 2 ? names.join('') : `${names.slice(0, -1).join(', ')} and ${names.at(-1)}`;
}

/** Knows which use cases are complete, and what is said to somebody who may want texts. */
@Service()
export class TendlcUsecaseScriptService {
  getUseCaseDisplayString(details: TenDlcUseCaseDetails | undefined, definitions: Definitions): string {
    const definition = definitions.find(({ id }) => id === details?.useCaseId);
    if (!details || !definition) return '[use case]';
    const chosen = definition.hasSubUseCases ? details.subUseCases.filter(({ checked }) => checked) : [];
    // With nothing checked, or no sub use cases at all, the joined text is empty and the name of
    // the use case itself is used.
    return joined(chosen.map(({ name }) => name)) || definition.name;
  }

  getDefaultVerbalOptInScript(details: TenDlcUseCaseDetails | undefined, definitions: Definitions): string {
    const useCase = this.getUseCaseDisplayString(details, definitions);
    // The || also replaces an empty address by the placeholder.
    const privacyPolicy = details?.privacyPolicyUrl || '[privacy policy]';
    // Joined without a separator, so the sentences bring their own trailing spaces.
    return [
      `[Agent]: "As part of our service we can send you text alerts that may include ${useCase}. `,
      'Message Frequency may vary. Message and data rates may apply. ',
      'At any time, you can get more help by replying HELP to these texts, ',
      'or you can opt out completely by replying STOP. ',
      `Mobile Terms of Service and our Privacy Statement can be found at ${privacyPolicy}. `,
      "Please reply with 'yes' or 'no' to indicate if you would like this service.",
      '\n\n[Customer]: "Yes please"',
    ].join('');
  }

  /** The details with what agents read out for them as they are now. */
  withScript(details: TenDlcUseCaseDetails): TenDlcUseCaseDetails {
    // For other methods the same object comes back, with its script untouched.
    if (details.optInMethodId !== OptInMethod.verbal) return details;
    return { ...details, voiceOptInScript: this.getDefaultVerbalOptInScript(details, useCaseDefinitions) };
  }

  /** What was changed of a use case, on top of what the server has of it by now. */
  withChanges(
    opened: TenDlcUseCaseDetails,
    edited: TenDlcUseCaseDetails,
    latest: TenDlcUseCaseDetails,
  ): TenDlcUseCaseDetails {
    // The inner call is the imported function, not this method, so there is no recursion. Sub use
    // cases are matched by id. The script is written after the merge, so that it names the merged
    // choice.
    return this.withScript(withChanges(opened, edited, latest, { rows: { subUseCases: ({ id }) => id } }));
  }

  isUseCasesValid(details: TenDlcUseCaseDetails | undefined, definitions: Definitions): boolean {
    // Without details, with an unknown id or for a use case that is not divided there is nothing
    // to count, which is valid.
    if (!details || !definitions.find(({ id }) => id === details.useCaseId)?.hasSubUseCases) return true;
    const count = details.subUseCases.filter(({ checked }) => checked).length;
    // Both limits are included: two and five pass, one and six do not.
    return count >= leastSubUseCases && count <= mostSubUseCases;
  }

  /** The details without what belongs to one way of opting in. */
  clearOptInMethodSpecificData(details: TenDlcUseCaseDetails): TenDlcUseCaseDetails {
    // The chosen method itself stays; the copy leaves the given details unchanged.
    return {
      ...details,
      optInDocs: [],
      optInFormURL: '',
      optInWebsiteUrl: '',
      optInInstructions: '',
      voiceOptInScript: '',
    };
  }
}
