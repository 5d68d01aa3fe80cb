import { tenDigits } from './business/phone-number.ts';
import { mapPicture } from './business/sample/files.ts';
import { Random } from './business/sample/random.ts';
import { listOf, number, optional, read, record, text, whole } from './http/checks.ts';
import { HttpError } from './http/router.ts';
import { later, pause } from './later.ts';
import type { Parts } from './parts.ts';

const interval = 20;

/** The requests by which the outside world is played: contacts who text, and a service that fails. */
export function addSimulation({ router, business, texts, faults }: Parts): void {
  const on = (path: string, play: (body: unknown) => unknown) =>
    router.on('POST', path, ({ body }) => play(body), { open: true });

  on('simulate/text', (body) => {
    const { media, location, ...wanted } = read(body, {
      from: text,
      to: text,
      text: optional(text, ''),
      media: optional(listOf(text), []),
      // A contact who was asked for a location can answer with one.
      location: optional(record({ latitude: number, longitude: number })),
    });
    const from = tenDigits(wanted.from);
    const to = business.dashboards.find(({ phoneNumber }) => phoneNumber === tenDigits(wanted.to));
    if (!from) throw new HttpError(400, '"from" must be a telephone number of ten digits.');
    if (!to) throw new HttpError(400, '"to" must be the number of a dashboard, such as 202-555-0142.');
    if (!media.every((id) => business.files.has(id))) {
      throw new HttpError(400, `"media" may list ${[...business.files.keys()].join(', ')}.`);
    }
    return { id: texts.receive(to, from, wanted.text, location ? [mapPicture.id] : media, location).id };
  });

  on('simulate/burst', (body) => {
    const { count, seconds } = read(body, { count: optional(whole(1, 100_000), 100), seconds: optional(number, 10) });
    const [dashboard] = business.dashboards;
    const contacts = business.queue(dashboard.id).filter(({ isActive, isBlocked }) => isActive && !isBlocked);
    if (contacts.length === 0) throw new HttpError(400, 'There is nobody left on the first dashboard who could text.');
    const random = new Random(count);
    const start = Date.now();
    later(0, async () => {
      for (let sent = 0; sent < count; await pause(interval)) {
        const share = seconds > 0 ? (Date.now() - start) / 1000 / seconds : 1;
        for (const due = Math.min(count, Math.ceil(count * share)); sent < due; sent++) {
          texts.receive(dashboard, random.of(contacts).phoneNumber, `Text ${sent + 1} of ${count}`);
        }
      }
    });
  });

  on('simulate/fault', (body) => {
    const fault = read(body, {
      path: text,
      status: optional(whole(400, 599)),
      times: optional(whole(0, 100_000), 1),
      delay: optional(whole(0, 100_000), 0),
    });
    if (!fault.path) throw new HttpError(400, '"path" must be a part of a path.');
    faults.add(fault);
  });
}
