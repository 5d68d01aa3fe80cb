/*
 * Wraps the requests for the account's API key and for its webhooks, and turns what the server
 * sends into the records that the pages use. Webhooks pass through one mapper, whether they come
 * from the list, from creation or with the debug data. Times arrive as UTC text and leave as Date
 * objects; in the other direction, dates are sent as ISO text in UTC.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import { DateTimeService } from '../../core/time/date-time-service';
import type { WebHookDebugDto, WebHookDebugRequestDto, WebHookDto, WebHookRequestDto } from './webhook-dto';
import type { WebHook, WebHookDebugData, WebHookDebugRequest } from './webhook-records';

/**
 * The entry "one" is a beginning, to which the id and the rest of the path are added as further
 * parts.
 */
const paths = {
  apiSettings: 'Account/RetrieveAccountAPISettings',
  zapierSettings: 'Account/RetrieveAccountAPISettingsForZapier',
  regenerate: 'account/regenerate-api-key',
  list: 'WebHooks/Get',
  create: 'WebHooks/Create',
  delete: 'WebHooks/Delete',
  one: 'webhooks',
};

export interface AccountKeySettings {
  accountApiKey: string;
}

/** The account's key for the public API, and the addresses that are told what happens. */
@Service()
export class WebhooksApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly dateTimeService = inject(DateTimeService);

  getAccountApiSettings(): Promise<AccountKeySettings> {
    return this.authApiService.get(paths.apiSettings);
  }

  getAccountZapierSettings(): Promise<AccountKeySettings> {
    return this.authApiService.get(paths.zapierSettings);
  }

  /** Answers with the new key. */
  regenerateApiKey(): Promise<string> {
    return this.authApiService.postForText(paths.regenerate);
  }

  async getWebHooks(locationId: LocationId): Promise<WebHook[]> {
    const webHooks = await this.authApiService.get<WebHookDto[] | null>(paths.list, { locationId });
    // A null answer counts as an empty list, so callers can go through the result without a check.
    return (webHooks ?? []).map((webHook) => this.mapWebHook(webHook));
  }

  async createWebHook(locationId: LocationId, eventId: number, uri: string): Promise<WebHook> {
    const request: WebHookRequestDto = { locationId, eventId, uri, httpVerb: 'POST' };
    // The record is built from the server's answer and not from the request, so it carries the id
    // and creation date given there.
    return this.mapWebHook(await this.authApiService.post<WebHookDto>(paths.create, request));
  }

  deleteWebHook(webHookId: number): Promise<unknown> {
    return this.authApiService.delete(paths.delete, { webHookId });
  }

  activateWebHook(id: number): Promise<unknown> {
    return this.authApiService.put([paths.one, id, 'state', 'active']);
  }

  async getWebHookDebug(id: number, request: WebHookDebugRequest): Promise<WebHookDebugData> {
    const { start, end, statuses, page, pageSize } = request;
    // The range goes out only when both edges are set; a single edge is left out. The statuses are
    // copied, because the record's array is readonly and the request's is not. An invalid Date
    // would make toISOString throw before anything is sent.
    const body: WebHookDebugRequestDto = {
      page,
      pageSize,
      statuses: [...statuses],
      ...(start && end ? { start: start.toISOString(), end: end.toISOString() } : {}),
    };
    const answer = await this.authApiService.post<WebHookDebugDto>([paths.one, id, 'invocations'], body);
    return {
      webhook: this.mapWebHook(answer.webHook),
      data: (answer.invocations ?? []).map((invocation) => ({
        ...invocation,
        timestamp: this.dateTimeService.convertFromUtcDateTimeDTO(invocation.timestamp),
      })),
      totalCount: answer.totalCount,
    };
  }

  /**
   * Event, verb and date are taken out by name, so the spread passes on just the fields that keep
   * their form. A verb of 'POST' becomes { id: 'POST', name: 'POST' }.
   */
  private mapWebHook({ event, httpVerb, createdDate, ...webHook }: WebHookDto): WebHook {
    return {
      ...webHook,
      eventId: event.id,
      eventName: event.name,
      httpVerb: { id: httpVerb, name: httpVerb },
      createdDate: this.dateTimeService.convertFromUtcDateTimeDTO(createdDate),
    };
  }
}
