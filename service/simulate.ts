import type { Business } from './business/business.ts';
import { tenDigits } from './business/phone-number.ts';
import { mapPicture } from './business/sample/files.ts';
import { Random } from './business/sample/random.ts';
import type { Faults } from './http/faults.ts';
import type { Router } from './http/router.ts';
import { HttpError } from './http/router.ts';
import type { Texts } from './messaging/texts.ts';

const interval = 20;

interface SimulateParts {
  router: Router;
  business: Business;
  texts: Texts;
  faults: Faults;
}

/** A number in the body; the default when it is absent, a refusal when it is none or out of range. */
function numberOf(body: Record<string, unknown>, name: string, otherwise: number, least = 0, most = 100_000): number {
  const value = body[name] ?? otherwise;
  if (typeof value === 'number' && value >= least && value <= most) return value;
  throw new HttpError(400, `"${name}" must be a number from ${least} to ${most}.`);
}

/** The requests by which the outside world is played: contacts who text, and a service that fails. */
export function addSimulation({ router, business, texts, faults }: SimulateParts): void {
  const on = (path: string, play: (body: Record<string, unknown>) => unknown) =>
    router.on('POST', `simulate/${path}`, ({ body }) => play(Object(body)), { open: true });

  on('text', (body) => {
    const from = tenDigits(body['from']);
    const to = business.dashboards.find(({ phoneNumber }) => phoneNumber === tenDigits(body['to']));
    if (!from) throw new HttpError(400, '"from" must be a telephone number of ten digits.');
    if (!to) throw new HttpError(400, '"to" must be the number of a dashboard, such as 202-555-0142.');
    const media = (body['media'] ?? []) as string[];
    if (!Array.isArray(media) || !media.every((id) => business.files.has(id))) {
      throw new HttpError(400, `"media" may list ${[...business.files.keys()].join(', ')}.`);
    }
    const text = body['text'] ?? '';
    if (typeof text !== 'string') throw new HttpError(400, '"text" must be a text.');
    // A contact who was asked for a location can answer with one.
    const { latitude, longitude } = Object(body['location']) as Record<string, unknown>;
    const isLocated = typeof latitude === 'number' && typeof longitude === 'number';
    const { id } = isLocated
      ? texts.receive(to, from, text, [mapPicture.id], { latitude, longitude })
      : texts.receive(to, from, text, media);
    return { id };
  });

  on('burst', (body) => {
    const count = numberOf(body, 'count', 100);
    const duration = numberOf(body, 'seconds', 10) * 1000;
    const [dashboard] = business.dashboards;
    const contacts = business.queue(dashboard.id).filter(({ isActive, isBlocked }) => isActive && !isBlocked);
    const random = new Random(count);
    const start = Date.now();
    let sent = 0;
    const timer = setInterval(() => {
      const due = duration ? Math.min(count, Math.ceil((count * (Date.now() - start)) / duration)) : count;
      for (; sent < due; sent++) {
        texts.receive(dashboard, random.of(contacts).phoneNumber, `Text ${sent + 1} of ${count}`);
      }
      if (sent >= count) clearInterval(timer);
    }, interval).unref();
  });

  on('fault', (body) => {
    const { path, status } = body;
    if (typeof path !== 'string' || !path) throw new HttpError(400, '"path" must be a part of a path.');
    faults.add({
      path,
      ...(status === undefined ? {} : { status: numberOf(body, 'status', 500, 400, 599) }),
      times: numberOf(body, 'times', 1),
      delay: numberOf(body, 'delay', 0),
    });
  });
}
