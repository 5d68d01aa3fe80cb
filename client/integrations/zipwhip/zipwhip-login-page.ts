/*
 * Imports into the current dashboard by a Zipwhip login, and shows how far that has come. One
 * migration record is loaded for the dashboard and then changed from several sides: progress
 * events replace its counts, an accepted start marks it as running, and a completion event or a
 * signal from the hub loads it again. A first import and a retry share one path, which keeps the
 * reason for a refused start apart from the message about a run that failed later.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { DateTimeService } from '../../core/time/date-time-service';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmProgressbar } from '../../kit/displays/vlm-progressbar';
import { attempt } from '../../kit/requests/attempt';
import { loadedRecord } from '../../kit/requests/loaded-record';
import type { MigrationProgress } from '../../session/events/migration-progress';
import { ServerEventsMapService } from '../../session/events/server-events-map-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ConnectForm } from '../pattern/connect-form';
import { MigrationFrame } from './migration-frame';
import { ZipwhipApiService } from './zipwhip-api-service';
import type { MigrationState } from './zipwhip-dto';

/**
 * The loaded answer with its times as dates and its counts gathered in one object, so that a
 * progress event can replace `progress` as a whole.
 */
interface Migration {
  status: MigrationState;
  started: Date | null;
  updated: Date | null;
  progress: MigrationProgress;
}

/** Brings the current dashboard's past over by the login that its number has at Zipwhip. */
@Component({
  selector: 'vlm-zipwhip-login-page',
  imports: [ConnectForm, DecimalPipe, MigrationFrame, VlmButton2, VlmContentSpinner, VlmProgressbar],
  templateUrl: './zipwhip-login-page.html',
  styles: `
    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      padding: var(--space-1) 0;
    }

    .login__error {
      color: var(--danger);
    }

    .login__current {
      font-weight: 700;
    }

    .login__done i {
      color: var(--success);
    }
  `,
})
export class ZipwhipLoginPageComponent {
  private readonly api = inject(ZipwhipApiService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly map = inject(ServerEventsMapService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll();

  protected readonly dashboard = computed(() => this.permissionsService.currentLocation);
  protected readonly locationId = computed(() => this.dashboard()?.id);
  protected readonly migration = loadedRecord({
    owner: this.locationId,
    load: async (locationId): Promise<Migration> => {
      // Everything besides the status and the two times counts as progress. It goes through the
      // events' own mapping service, so that loaded and pushed counts have one shape.
      const { status, startedDateTime, updatedDateTime, ...counts } = await this.api.getZipWhipIntegration(locationId);
      const timeOf = (time: string | null | undefined) => this.dateTimeService.convertFromUtcDateTimeDTO(time);
      const progress = this.map.mapZipwhipMigratedEvent(counts);
      return { status, started: timeOf(startedDateTime), updated: timeOf(updatedDateTime), progress };
    },
    failure: 'There was error loading Zipwhip integration status.',
  });
  /** Why it was not started. */
  protected readonly reason = linkedSignal({ source: this.locationId, computation: () => '' });
  /** Why it has failed. */
  protected readonly message = linkedSignal({ source: this.locationId, computation: () => '' });
  /** Also another time, with a password that is right. */
  protected readonly isStartable = computed(() => {
    // A status of 'failed' allows a start, while 'running' and 'completed' do not. Without a
    // record a start is possible only after loading has failed, not while it is still under way.
    const status = this.migration.value()?.status;
    return status ? status !== 'running' && status !== 'completed' : this.migration.hasFailed();
  });
  protected readonly starting = attempt();

  constructor() {
    const events = inject(ServerEventsService);
    // It tells no dashboard, so the server is asked how this one stands.
    this.subscriptions['completed'] = events.subscribeOnZipwhipImportCompleted(({ message }) => {
      // The event may belong to another dashboard, so its message is taken only if an import is
      // known to run here. This has to be read before the reload, which may bring a status that is
      // no longer 'running'.
      if (this.migration.value()?.status === 'running') this.message.set(message);
      this.migration.reload();
    });
    this.subscriptions['listening'] = inject(SignalRService).listening$.subscribe(() => this.migration.reload());
    this.subscriptions['migrated'] = events.subscribeOnZipwhipMigratedEvent((progress) => {
      const known = this.migration.value();
      // The event supplies only the counts; status and start time are carried over from the known
      // record, so nothing is kept before there is one. The record is kept under the event's own
      // location, not under the one on screen.
      if (known) this.migration.keep(progress.locationId, { ...known, progress, updated: new Date() });
    });
  }

  protected async import({ username, password }: Record<string, string>): Promise<void> {
    const locationId = this.locationId();
    if (locationId) await this.start(locationId, () => this.api.runImport({ username, password, locationId }));
  }

  /**
   * Sends only the location, without username or password.
   */
  protected async retryImport(): Promise<void> {
    const locationId = this.locationId();
    if (locationId) await this.start(locationId, () => this.api.retryImport(locationId));
  }

  /**
   * Runs either request for the location that was current at the click. A refusal ends up in
   * `reason`, an accepted start in markStarted.
   */
  private async start(locationId: LocationId, request: () => Promise<unknown>): Promise<void> {
    this.reason.set('');
    const sent = async () => {
      try {
        return await request();
      } catch (error) {
        // The user may have moved to another dashboard during the request, and the reason must not
        // appear there.
        if (locationId === this.locationId()) this.reason.set(this.vlmNotificationService.fixMessage(error));
        // Thrown on, because a swallowed error would look like success to the attempt and the
        // import would be marked as running.
        throw error;
      }
    };
    if (await this.starting.run('There was error run import.', sent, locationId)) this.markStarted(locationId);
  }

  private markStarted(locationId: LocationId): void {
    if (locationId !== this.locationId()) return;
    // The message belongs to the run before, so it must not stand beside the new one.
    this.message.set('');
    const known = this.migration.value();
    // A known record is changed on the spot, without waiting for the server. After a failed load
    // there is nothing to change, so the record is loaded instead.
    if (known)
      this.migration.keep(locationId, { ...known, status: 'running', started: new Date(), updated: new Date() });
    else this.migration.reload();
  }
}
