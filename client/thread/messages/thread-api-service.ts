import { inject, Service } from '@angular/core';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { ThreadData } from './thread-data';
import type { ThreadDataDto } from '../../business/messages/thread-dto';
import { ThreadMapService } from './thread-map-service';

/** Reads a contact's conversation from the server. */
@Service()
export class ThreadApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly threadMapService = inject(ThreadMapService);

  /** Pages are counted from 0, the newest messages first. */
  async getThread(contactId: string | number, pageNumber: number, pageSize: number): Promise<ThreadData> {
    const page = { pageNumber, pageSize };
    const data = await this.authApiService.get<ThreadDataDto>([apiPaths.thread.getThread, contactId], page);
    return this.threadMapService.mapThreadData(data);
  }
}
