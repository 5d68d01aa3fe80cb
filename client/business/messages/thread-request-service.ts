import { inject, Service } from '@angular/core';
import { AheadService } from '../../core/api/ahead-service';
import type { Answered } from '../../core/api/answered';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { ThreadContact } from '../contacts/thread-contact';
import type { ThreadDataDto } from './thread-dto';

/** So many messages a conversation opens with. */
export const firstPageSize = 30;

/** The conversation that was asked for at the press; whoever hears of something new in it drops the answer. */
export const REACHED_THREAD = 'thread';

const firstPageOf = (contactId: string | ContactId) => [contactId, 0, firstPageSize].join();

/** Reads conversations from the server, and begins with the one that a user reaches for before the click is complete. */
@Service()
export class ThreadRequestService {
  private readonly aheadService = inject(AheadService);
  private readonly authApiService = inject(AuthApiService);
  private reached?: ThreadContact;

  /** The user presses the conversation of this contact, and will most likely open it. */
  reachFor(contact: ThreadContact): void {
    this.reached = contact;
    this.aheadService.ask(REACHED_THREAD, firstPageOf(contact.id), () => this.request(contact.id, 0, firstPageSize));
  }

  /** What is known of a contact whose conversation was reached for. */
  takeReached(contactId: string): ThreadContact | undefined {
    const { reached } = this;
    this.reached = undefined;
    return String(reached?.id) === contactId ? reached : undefined;
  }

  /** The newest messages of such a conversation, if they are there already. */
  takeReachedPage(contactId: string): Answered<ThreadDataDto> | undefined {
    return this.aheadService.takeNow(REACHED_THREAD, firstPageOf(contactId));
  }

  /** Pages are counted from 0, the newest messages first. */
  getPage(
    ...page: [contactId: string | ContactId, pageNumber: number, pageSize: number]
  ): Promise<Answered<ThreadDataDto>> {
    return this.aheadService.take(REACHED_THREAD, page.join(), () => this.request(...page));
  }

  private request(
    contactId: string | ContactId,
    pageNumber: number,
    pageSize: number,
  ): Promise<Answered<ThreadDataDto>> {
    return this.authApiService.get([apiPaths.thread.getThread, contactId], { pageNumber, pageSize });
  }
}
