import { inject, Service } from '@angular/core';
import { ThreadRequestService } from '../../business/messages/thread-request-service';
import type { ThreadData } from './thread-data';
import { ThreadMapService } from './thread-map-service';

/** Reads a contact's conversation from the server. */
@Service()
export class ThreadApiService {
  private readonly threadMapService = inject(ThreadMapService);
  private readonly threadRequestService = inject(ThreadRequestService);

  /** The newest messages, if they were asked for at the press and are there already. */
  takeReached(contactId: string): ThreadData | undefined {
    const page = this.threadRequestService.takeReachedPage(contactId);
    return page && this.threadMapService.mapThreadData(page);
  }

  /** Pages are counted from 0, the newest messages first. */
  async getThread(contactId: string | ContactId, pageNumber: number, pageSize: number): Promise<ThreadData> {
    return this.threadMapService.mapThreadData(
      await this.threadRequestService.getPage(contactId, pageNumber, pageSize),
    );
  }
}
