/*
 * Adds the routes by which administrators bring past contacts, groups and messages into a
 * dashboard, with the progress kept in memory for each dashboard. An uploaded file is read,
 * answered as running and then taken up in portions in the background, while a login starts a
 * migration that goes through sample data in timed steps. Both pass their records to takeUp, give
 * the resulting messages to the business and report to the dashboard's group through the hub. The
 * status on the shared objects steers it all: it refuses a second start and lets a cancellation
 * stop a file.
 */
import { randomUUID } from 'node:crypto';
import type {
  MigrationState,
  ZipwhipFileImport,
  ZipwhipIntegrationDto,
  ZipwhipUploadResults,
} from '../../client/integrations/zipwhip/zipwhip-dto.ts';
import type { ZipWhipFileImported } from '../../client/session/events/server-event-records.ts';
import { dashboardFor } from '../business/access.ts';
import type { Message, User } from '../business/records.ts';
import { timeZones } from '../business/time-zones.ts';
import { number, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { dashboardGroup } from '../hub/methods.ts';
import { inPortions, later, pause } from '../later.ts';
import type { Parts } from '../parts.ts';
import type { Kind, PastRecord } from './past.ts';
import { takeUp } from './past.ts';
import { readPastFile } from './past-file.ts';
import { samplePast } from './sample-past.ts';

/** The form around a file of 200 MB needs some room as well. */
const largest = 201 * 1024 * 1024;
/** So many lines are taken up at once, and more of a big file, which should take minutes as well. */
const portion = 200;
const mostPortions = 200;
/** With this password the other service refuses to answer, and with that one it stops halfway. */
const wrong = 'wrong';
const breaking = 'breaks';

/**
 * Makes a new object each time, as the kinds of a dashboard must not share their counts and
 * status.
 */
const newImport = (): ZipwhipFileImport => ({ status: 'ready', totalRecords: 0, currentMigratedRecords: 0 });

interface Migration extends ZipwhipIntegrationDto {
  isBreaking: boolean;
}

/** Brings contacts, groups and messages over from another texting service, by files or by a login. */
export function addMigration(parts: Parts): void {
  const { router, business, hub } = parts;
  /** By the dashboard's id. */
  const imports = new Map<number, ZipwhipUploadResults>();
  const migrations = new Map<number, Migration>();

  // Every route here gets its dashboard through this check, so the maps are reached only with an
  // id that the administrator was granted.
  const dashboardOf = (user: User, id: unknown): number => {
    if (!user.isAdministrator) throw new HttpError(403, 'Only administrators can bring data over.');
    return dashboardFor(business, user, id).id;
  };
  const importsOf = (locationId: number): ZipwhipUploadResults => {
    let known = imports.get(locationId);
    if (!known)
      imports.set(locationId, (known = { contacts: newImport(), groups: newImport(), messages: newImport() }));
    return known;
  };

  // Works on the very object that importsOf holds, so the GET route sees the counts grow and a
  // status set by the DELETE route ends the loop before its next portion. What was taken up until
  // then stays.
  async function run(locationId: number, kind: Kind, records: readonly PastRecord[], file: ZipwhipFileImport) {
    // Copied at the start, because an upload of another kind sets a new time on the shared object
    // while this one is still running.
    const { startedDateTime } = importsOf(locationId);
    const tell = () => {
      importsOf(locationId).updatedDateTime = new Date().toISOString();
      const event: ZipWhipFileImported = {
        locationId,
        blobId: file.blobId!,
        totalRecords: file.totalRecords,
        currentRecords: file.currentMigratedRecords,
        migrationStartedDateTime: startedDateTime!,
        status: file.status,
      };
      hub.send(dashboardGroup(locationId), 'zipwhipFileImported', event);
    };
    // Up to 40,000 records go in portions of 200. Beyond that the portions grow instead of their
    // number: 100,000 records make 200 portions of 500, with about 40 seconds of pauses between
    // them.
    const size = Math.max(portion, Math.ceil(records.length / mostPortions));
    for (let first = 0; first < records.length && file.status === 'running'; first += size) {
      const taken = records.slice(first, first + size);
      const messages: Message[] = [];
      await inPortions(taken, (record) => {
        const message = takeUp(business, locationId, kind, record);
        if (message) messages.push(message);
      });
      business.addPast(locationId, messages);
      // Counts the records gone through, including those that yield no message, so that the count
      // reaches totalRecords at the end.
      file.currentMigratedRecords += taken.length;
      tell();
      await pause(200);
    }
    // Has to be read before the status becomes completed. A cancellation in the pause after the
    // last portion still counts as one, although all records are in by then.
    const isCancelled = file.status !== 'running';
    if (!isCancelled) file.status = 'completed';
    tell();
    if (!isCancelled) hub.send(dashboardGroup(locationId), 'zipwhipFileImportCompleted', { isSuccess: true });
  }

  router.on('GET', 'webservices/integrations/zipwhip/file-import', ({ user, query }) =>
    importsOf(dashboardOf(user, query.get('locationId'))),
  );
  router.on(
    'POST',
    'webservices/integrations/zipwhip/file-import',
    async ({ user, form, files }) => {
      const locationId = dashboardOf(user, form.get('phoneId'));
      const [sent] = files;
      if (!sent) throw new HttpError(400, 'There is no file.');
      const { timeZoneId } = business.dashboards.find(({ id }) => id === locationId)!;
      // The kind is known only once the file is read, so the check for a running import has to
      // follow. Nothing is awaited between that check and storing the new import, so two uploads
      // at the same time cannot both pass.
      const { kind, records } = await readPastFile(sent.data, timeZones[timeZoneId]?.zone ?? 'UTC');
      const known = importsOf(locationId);
      if (known[kind].status === 'running') throw new HttpError(409, 'Another file of this kind is being imported.');
      const file: ZipwhipFileImport = {
        blobId: randomUUID(),
        status: 'running',
        totalRecords: records.length,
        currentMigratedRecords: 0,
      };
      known[kind] = file;
      known.startedDateTime = known.updatedDateTime = new Date().toISOString();
      // The import runs apart from the request, whose answer already shows it as running.
      later(0, () => run(locationId, kind, records, file));
      return known;
    },
    { largest },
  );
  router.on('DELETE', 'webservices/integrations/zipwhip/file-import', ({ user, query }) => {
    const known = importsOf(dashboardOf(user, query.get('locationId')));
    // Kinds without an import have an undefined blobId, which does not equal the null of a missing
    // parameter. An unknown or finished import is left as it is, without an error.
    const file = [known.contacts, known.groups, known.messages].find(({ blobId }) => blobId === query.get('blobId'));
    if (file?.status === 'running') file.status = 'cancelled';
  });

  const migrationOf = (locationId: number): Migration => {
    const counts = { Contacts: 0, Groups: 0, Conversations: 0, OptOutAndBlockedContacts: 0, Users: 0, Templates: 0 };
    // The ready state for a dashboard without a migration is not stored; only the POST route puts
    // one into the map.
    return migrations.get(locationId) ?? { locationId, status: 'ready', isBreaking: false, ...counts };
  };
  // Sets the status before the work is put off, so that another request in the meantime is refused
  // with 409.
  const start = (migration: Migration) => {
    const now = new Date().toISOString();
    Object.assign(migration, { status: 'running', startedDateTime: now, updatedDateTime: now });
    later(0, () => migrate(migration));
  };
  async function migrate(migration: Migration): Promise<void> {
    const { locationId } = migration;
    const end = (status: MigrationState, message: string) => {
      migration.status = status;
      const isSuccess = status === 'completed';
      hub.send(dashboardGroup(locationId), 'zipwhipImportCompleted', { isSuccess, message });
    };
    const { contacts, groups, messages } = samplePast(locationId);
    // Groups and conversations are counted by distinct group and telephone number: five messages
    // with two numbers make two conversations.
    Object.assign(migration, {
      TotalContacts: contacts.length,
      TotalGroups: new Set(groups.map(({ group }) => group)).size,
      TotalConversations: new Set(messages.map(({ phoneNumber }) => phoneNumber)).size,
      TotalOptOutAndBlockedContacts: contacts.filter(({ isOptedOut }) => isOptedOut).length,
      TotalUsers: 0,
      TotalTemplates: 0,
    });
    // Each step carries the counts that are shown once it is done. The last one has no records and
    // only reports the number of contacts that opted out, who were taken up in the first step.
    const steps: [Kind, PastRecord[], Partial<ZipwhipIntegrationDto>][] = [
      ['contacts', contacts, { Contacts: migration.TotalContacts }],
      ['groups', groups, { Groups: migration.TotalGroups }],
      ['messages', messages, { Conversations: migration.TotalConversations }],
      ['contacts', [], { OptOutAndBlockedContacts: migration.TotalOptOutAndBlockedContacts }],
    ];
    for (const [kind, records, counts] of steps) {
      await pause(1000);
      // Stops after contacts and groups are in; these and their counts remain.
      if (migration.isBreaking && kind === 'messages') {
        end('failed', 'Zipwhip no longer answers.');
        return;
      }
      const past = records.map((record) => takeUp(business, locationId, kind, record));
      business.addPast(
        locationId,
        past.filter((message): message is Message => Boolean(message)),
      );
      Object.assign(migration, counts, { updatedDateTime: new Date().toISOString() });
      hub.send(dashboardGroup(locationId), 'zipwhipMigrated', migration);
    }
    end('completed', 'All data has been brought over.');
  }

  router.on('GET', 'webservices/integrations/zipwhip/integration', ({ user, query }) =>
    migrationOf(dashboardOf(user, query.get('locationId'))),
  );
  router.on('POST', 'webservices/integrations/zipwhip/integration', ({ user, body }) => {
    const { username, password, locationId } = read(body, { username: text, password: text, locationId: number });
    const id = dashboardOf(user, locationId);
    if (!username || !password || password === wrong) throw new HttpError(400, 'Zipwhip does not know this login.');
    const migration = migrationOf(id);
    if (migration.status === 'running') throw new HttpError(409, 'This number is being migrated already.');
    migration.isBreaking = password === breaking;
    migrations.set(id, migration);
    start(migration);
  });
  router.on('POST', 'webservices/integrations/zipwhip/integration/retry', ({ user, query }) => {
    const migration = migrationOf(dashboardOf(user, query.get('locationId')));
    if (migration.status !== 'failed') throw new HttpError(409, 'There is no failed migration of this number.');
    // Without this the new run would fail at the messages again. It starts over with the contacts,
    // not where the last one stopped.
    migration.isBreaking = false;
    start(migration);
  });
}
