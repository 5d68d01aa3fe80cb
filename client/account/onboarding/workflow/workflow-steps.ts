/** Where a step stands on its road, and where its back button leads. */
export interface WorkflowPlace {
  number?: number;
  total?: number;
  back?: string;
}

const signing = { total: 3 };

/** Every step that has a screen. */
export const workflowSteps: Readonly<Record<string, WorkflowPlace>> = {
  'step0-notadmin': {},
  'step1-start': {},
  'step2-start': {},
  'step2-choice': { number: 1 },
  'step3-number': { number: 2, total: 3, back: 'step2-choice' },
  'step4-confirm': { number: 3, total: 3, back: 'step3-number' },
  'step4-success': {},
  'step6-check': { number: 2, total: 2, back: 'step2-choice' },
  'step6-select-sign': { number: 1, ...signing },
  'step7-address-own': { number: 2, ...signing, back: 'step6-select-sign' },
  'step7-address-another': { number: 2, ...signing, back: 'step6-select-sign' },
  'step6-hellosign': { number: 3, ...signing, back: 'step7-address-own' },
  'step9-await-loa': { number: 3, ...signing },
  'step9-await-loa-bw': { number: 3, ...signing },
  'step9-await-loa-tp': { number: 3, ...signing },
  'step10-loa-signed': {},
  'step10-completed': {},
};

/** Those that end a set-up. */
export const lastSteps: readonly (string | undefined)[] = ['step4-success', 'step10-loa-signed', 'step10-completed'];

/** Those that greet a new account. */
const greetings = ['step1-start', 'step2-start'];

/** Whether a step can be shown to this user, which one that is stored or was sent need not be. */
export function isWorkflowStep(step: string | undefined, isAdministrator: boolean, addNumberMode: boolean): boolean {
  if (!step || !Object.hasOwn(workflowSteps, step)) return false;
  if (addNumberMode && greetings.includes(step)) return false;
  return isAdministrator !== (step === 'step0-notadmin');
}
