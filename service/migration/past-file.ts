import { timeIn } from '../business/time-zones.ts';
import { numberAt, phoneColumnOf, readTable } from '../contacts/sheet.ts';
import { HttpError } from '../http/router.ts';
import { inPortions } from '../later.ts';
import type { Kind, PastRecord } from './past.ts';

/** The columns, by their headers in small letters without anything between them. */
const columns = {
  first: /^first(name)?$/,
  last: /^(last|sur|family)(name)?$/,
  name: /^(full|display|contact|customer)?name$/,
  group: /^(contact)?(group|list)s?(name)?$/,
  text: /^(message|body|text|content|(message|text)(body|text|content))$/,
  time: /date|time|^(sent|created|received)(at|on|utc)?$/,
  direction: /direction/,
  type: /^(message)?type$/,
};
const phone = /phone|mobile|cell|^tel|number|address|contact|customer/;
const refusal = /opt(ed)?out|block|unsubscribe|donot|^dnc$/;
const consent = /opt(ed)?in|subscribe/;

/** Whoever wanted no texts must get none after the move either, in whatever words a column says it. */
function isRefused(header: string, cell: string): boolean {
  const isNo = /^(no?|false|0|never|none|-)$/i.test(cell);
  if (refusal.test(header)) return cell !== '' && !isNo && !/^(active|subscribed|opt(ed)?.?in)$/i.test(cell);
  if (consent.test(header) && isNo) return true;
  return /^(opt(ed)?.?out|blocked|unsubscribed|do.?not|dnc|stop)/i.test(cell);
}

/** The column of the customers' numbers: "Email Address" may stand before "Phone". */
function phoneColumn(names: string[], headers: string[], rows: string[][]): number {
  if (!headers.some((header) => phone.test(header))) {
    throw new HttpError(400, 'The first line of this file names no column with telephone numbers.');
  }
  const sample = rows.slice(0, 1000);
  return phoneColumnOf(
    sample.map((cells) => cells.map((cell, i) => (phone.test(headers[i] ?? '') ? cell : ''))),
    names,
  );
}

/** Reads such a file and finds out of which kind it is. */
export async function readPastFile(data: Buffer, zone: string): Promise<{ kind: Kind; records: PastRecord[] }> {
  const [first = [], ...rows] = await readTable(data);
  const headers = first.map((header) => header.toLowerCase().replace(/[^a-z]/g, ''));
  const phoneAt = phoneColumn(first, headers, rows);
  const at = Object.fromEntries(
    Object.entries(columns).map(([name, pattern]) => [name, headers.findIndex((header) => pattern.test(header))]),
  ) as Record<keyof typeof columns, number>;
  const kind: Kind = at.text >= 0 && at.time >= 0 ? 'messages' : at.group >= 0 ? 'groups' : 'contacts';
  // A message can be blocked on its way, which says nothing of its receiver.
  const telling = headers.flatMap((header, i) =>
    refusal.test(header) || consent.test(header) || (kind !== 'messages' && /status/.test(header)) ? [i] : [],
  );
  const records: PastRecord[] = [];
  await inPortions(rows, (cells) => {
    const cell = (name: keyof typeof columns) => cells[at[name]] ?? '';
    const phoneNumber = numberAt(cells, phoneAt);
    const time = kind === 'messages' ? timeIn(zone, cell('time')) : 0;
    if (!phoneNumber || Number.isNaN(time) || (kind === 'messages' && !cell('text'))) return;
    records.push({
      phoneNumber,
      name: cell('name') || [cell('first'), cell('last')].filter(Boolean).join(' '),
      group: cell('group'),
      text: kind === 'messages' ? cell('text') : '',
      timeUTC: kind === 'messages' ? new Date(time).toISOString() : '',
      isReceived: /^(in|r|mo)/i.test(cell('direction') || cell('type')),
      isOptedOut: telling.some((i) => isRefused(headers[i], cells[i] ?? '')),
    });
  });
  if (!records.length) throw new HttpError(400, 'No line of this file can be imported.');
  return { kind, records };
}
