/*
 * Checks how the script service names a use case, whether it finds the number of chosen parts
 * valid, and how both name and privacy address end up in the spoken script. One test body runs
 * over a table of details, expected name and expected validity.
 */
import type { TenDlcUseCaseDetails } from '../../business/registration/tendlc-records';
import { TendlcUsecaseScriptService } from './tendlc-usecase-script-service';

const definitions = [
  { id: 1, name: 'Marketing', description: '' },
  { id: 2, name: 'Mixed', description: '', hasSubUseCases: true },
];

/**
 * Builds six parts whose ids are their positions, with the listed names checked.
 */
function details(useCaseId: number | undefined, checked: string[] = []): TenDlcUseCaseDetails {
  const names = ['Care', 'Alerts', 'Orders', 'Votes', 'Codes', 'Fraud'];
  return { useCaseId, subUseCases: names.map((name, id) => ({ id, name, checked: checked.includes(name) })) };
}

// The rows for the divided use case sit around the limits: none, one and six parts are refused,
// two and three accepted.
it.each([
  [details(undefined), '[use case]', true],
  [details(1), 'Marketing', true],
  [details(2), 'Mixed', false],
  [details(2, ['Alerts']), 'Alerts', false],
  [details(2, ['Care', 'Votes']), 'Care and Votes', true],
  [details(2, ['Care', 'Alerts', 'Votes']), 'Care, Alerts and Votes', true],
  [
    details(2, ['Care', 'Alerts', 'Orders', 'Votes', 'Codes', 'Fraud']),
    'Care, Alerts, Orders, Votes, Codes and Fraud',
    false,
  ],
])('names and judges the parts of a use case', (given, name, isValid) => {
  const service = new TendlcUsecaseScriptService();
  expect(service.getUseCaseDisplayString(given, definitions)).toBe(name);
  expect(service.isUseCasesValid(given, definitions)).toBe(isValid);
  const privacyPolicyUrl = 'https://harbor.example/privacy';
  const script = service.getDefaultVerbalOptInScript({ ...given, privacyPolicyUrl }, definitions);
  // The fragments span the seams between joined sentences, so a lost space would fail here.
  expect(script).toContain(`may include ${name}. Message Frequency may vary.`);
  expect(script).toContain(`found at ${privacyPolicyUrl}. Please reply`);
});
