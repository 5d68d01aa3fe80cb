import { tenDigits } from '../business/phone-number.ts';
import { readTable } from '../contacts/sheet.ts';
import { HttpError } from '../http/router.ts';
import type { Kind, PastRecord } from './past.ts';

/** The columns, by what their headers say. */
const columns = {
  phone: /phone|mobile|number|address/i,
  first: /first/i,
  last: /last/i,
  name: /^(full |display )?name$/i,
  group: /group|list/i,
  text: /message|body|text/i,
  time: /date|time|sent/i,
  direction: /direction|type/i,
  status: /opt|block|status/i,
};

/** Reads such a file and finds out of which kind it is. */
export async function readPastFile(data: Buffer): Promise<{ kind: Kind; records: PastRecord[] }> {
  const [headers = [], ...rows] = await readTable(data);
  const at = Object.fromEntries(
    Object.entries(columns).map(([name, pattern]) => [name, headers.findIndex((header) => pattern.test(header))]),
  ) as Record<keyof typeof columns, number>;
  if (at.phone < 0) throw new HttpError(400, 'The first line of this file names no column with telephone numbers.');
  const kind: Kind = at.text >= 0 && at.time >= 0 ? 'messages' : at.group >= 0 ? 'groups' : 'contacts';
  const records = rows.flatMap((cells): PastRecord[] => {
    const cell = (name: keyof typeof columns) => cells[at[name]]?.trim() ?? '';
    const phoneNumber = tenDigits(cell('phone'));
    const time = Date.parse(cell('time'));
    const isWanted = kind === 'contacts' || (kind === 'groups' ? cell('group') : cell('text') && !Number.isNaN(time));
    if (!phoneNumber || !isWanted) return [];
    return [
      {
        phoneNumber,
        name: cell('name') || [cell('first'), cell('last')].filter(Boolean).join(' '),
        group: cell('group'),
        text: cell('text'),
        timeUTC: kind === 'messages' ? new Date(time).toISOString() : '',
        isReceived: /^(in|r|mo)/i.test(cell('direction')),
        isOptedOut: /opt(ed)?.?out|block|yes|true/i.test(cell('status')),
      },
    ];
  });
  if (!records.length) throw new HttpError(400, 'No line of this file can be imported.');
  return { kind, records };
}
