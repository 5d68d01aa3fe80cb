import type { DestructiveData } from '../../kit/dialogs/standard/vlm-destructive-dialog';
import type { PlatformType } from '../integration-records';
import { platformOf } from '../platforms';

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
  platform: PlatformType;
  /** Whoever asks them to let Velmora in, where that has another name. */
  provider?: string;
  /** The name of the window in which it is connected, where that differs from the provider's. */
  windowName?: string;
  /** What it does; none where the page says all about connecting by itself. */
  introduction?: string;
  /** How it is connected, where that is not the usual way. */
  steps?: string;
  /** The link to its article in the help center, if its page has one, also behind the introduction where it `isLinkedEarly`. */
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
  const platform = platformOf(words.platform);
  const { name } = platform;
  const { provider = name, windowName = `${provider} integration`, loss } = words;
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
    ...platform,
    provider,
    windowName,
    deletion,
  };
}
