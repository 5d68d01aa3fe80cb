import type { User } from '../business/records.ts';
import { read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import type { AutomatedText } from './automated-texts.ts';
import { nameValues, readPerson, sendAutomated } from './automated-texts.ts';
import type { Provider, Providers } from './providers.ts';

/** What customers are texted about events of one provider. */
export interface ProviderNotices {
  provider: Provider;
  /** The kinds of its events. */
  kinds: readonly string[];
  textOf: (accountId: number, kind: string) => AutomatedText | undefined;
  /** What stands before the names in the tokens. */
  prefix?: string;
  /** What else the provider tells, by token. */
  values: Record<string, string>;
  /** Hears of each event, also before the provider is connected. */
  onEvent?: (user: User) => void;
}

/** The events of the providers, which `/simulate/event` makes happen. */
export function addNotices(parts: Parts, providers: Providers, known: readonly ProviderNotices[]): void {
  const { router, business } = parts;
  router.on(
    'POST',
    'simulate/event',
    ({ body }) => {
      const { user: name, platform, kind } = read(body, { user: text, platform: text, kind: text });
      const person = readPerson(body);
      const user = business.userByName(name);
      if (!user) throw new HttpError(400, '"user" must be somebody who can sign in.');
      const notices = known.find(({ provider }) => provider.platform === platform);
      if (!notices) {
        throw new HttpError(
          400,
          `"platform" must be one of ${known.map((each) => each.provider.platform).join(', ')}.`,
        );
      }
      if (!notices.kinds.includes(kind)) {
        throw new HttpError(400, `"kind" must be one of ${notices.kinds.join(', ')}.`);
      }
      notices.onEvent?.(user);
      const { accountId } = user;
      if (!providers.isActive(accountId, notices.provider)) {
        throw new HttpError(400, `${notices.provider.name} is not connected.`);
      }
      const automated = notices.textOf(accountId, kind);
      if (automated)
        sendAutomated(parts, automated, person, { ...notices.values, ...nameValues(person, notices.prefix) });
    },
    { open: true },
  );
}
