import type { MessageClickThroughUrlClickDto } from '../../client/business/messages/messaging-dto.ts';
import type { Message } from '../business/records.ts';
import { Random } from '../business/sample/random.ts';

const minute = 60_000;

export interface LinkClicks {
  url: string;
  clicks: MessageClickThroughUrlClickDto[];
}

/** How often the links of a text were followed: contacts open some of them, minutes after they got them. */
export function clicksOn({ id, text, timeUTC }: Pick<Message, 'id' | 'text' | 'timeUTC'>): LinkClicks[] {
  const random = new Random(id);
  return (text.match(/https?:\/\/\S+/g) ?? []).map((url) => ({
    url,
    clicks: Array.from({ length: random.below(4) }, (_, i) => ({
      ipAddress: `192.0.2.${1 + random.below(200)}`,
      timestampUtc: new Date(Date.parse(timeUTC) + (i + 1) * 7 * minute).toISOString(),
    })).filter(({ timestampUtc }) => Date.parse(timestampUtc) < Date.now()),
  }));
}
