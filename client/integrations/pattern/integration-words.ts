import type { DestructiveData } from '../../kit/dialogs/standard/vlm-destructive-dialog';

/** The question before an integration is deleted, and what stands around it. */
interface Deletion extends DestructiveData {
  /** The button that asks it. */
  caption: string;
  /** The headline of the toast when it fails. */
  failure: string;
  /** Told at the end; none where the page says enough. */
  message?: string;
}

/** What the page of an integration says. */
export interface IntegrationWords {
  /** As its users know it. */
  name: string;
  /** Whoever asks them to let Velmora in, where that has another name. */
  provider?: string;
  /** The classes that draw its icon. */
  icon: string;
  /** What it does; none where the page says all about connecting by itself. */
  introduction?: string;
  /** How it is connected, where that is not the usual way. */
  steps?: string;
  /** Its article in the help center. */
  article?: string;
  /** The link to that, which stands behind the introduction too where `isLinkedEarly` says so. */
  learnMore?: string;
  isLinkedEarly?: boolean;
  /** What no longer happens without it: the end of a sentence. */
  loss: string;
  deletion?: Partial<Deletion>;
}

export type AllIntegrationWords = ReturnType<typeof wordsOf>;

/** Several integrations say this, also of a feature. */
export const disconnectFailure = 'There was error disconnect integration.';

/** Adds what all integrations say alike. */
export function wordsOf(words: IntegrationWords) {
  const { name, provider = name, loss } = words;
  const deletion: Deletion = {
    caption: 'Delete integration',
    header: `Delete ${name} integration?`,
    preText: `Once this integration is deleted, ${loss}`,
    postText: 'You may reconnect this integration at any time.',
    destructiveText: 'Delete integration',
    failure: 'There was error delete integration.',
    message: `The ${name} integration has been deleted.`,
    ...words.deletion,
  };
  return {
    steps: `Click the Connect button to set up the integration. ${provider} will then ask you to login and approve this integration.`,
    learnMore: 'Learn more.',
    ...words,
    provider,
    deletion,
  };
}
