import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { readStored, remember } from '../../core/storage/page-storage';
import { AppBusService } from '../../session/bus/app-bus-service';
import type { SentPart } from '../sending/sent-part';
import { restOf } from '../sending/sent-part';
import type { MessageDraft } from './message-draft';

const KEY = 'vlmMessageDrafts';

/** The customer id of a reply, or a name for what belongs to no conversation yet. */
export type DraftKey = number | string;

interface KeptDrafts {
  userId?: number;
  drafts: Record<DraftKey, MessageDraft>;
}

/**
 * The unsent messages of the signed-in user. They lie in the local storage, since the page can be loaded anew at any
 * time, and the desktop program restarts for its updates. The next user must not find them.
 */
@Service()
export class DraftStore {
  private userId?: number;

  /** Word that the server has a part of a draft. By then the draft is what is left of it. */
  readonly sent$ = new Subject<{ key: string; part: SentPart }>();

  constructor() {
    const { onPermissions$, onBeforeLogout$ } = inject(AppBusService);
    onPermissions$.subscribe(({ userId }) => {
      this.userId = userId;
      if (this.read().userId !== userId) localStorage.removeItem(KEY);
    });
    // A session that merely ends leaves them to its user, who signs in again to go on.
    onBeforeLogout$.subscribe(() => {
      this.userId = undefined;
      localStorage.removeItem(KEY);
    });
  }

  get(key: DraftKey): MessageDraft | undefined {
    return this.read().drafts[key];
  }

  set(key: DraftKey, draft: MessageDraft): void {
    this.write({ ...this.read().drafts, [key]: draft });
  }

  delete(key: DraftKey): void {
    const { [key]: deleted, ...drafts } = this.read().drafts;
    if (deleted) this.write(drafts);
  }

  /** The server has this part of whichever draft it belongs to. */
  settle(part: SentPart): void {
    for (const [key, draft] of Object.entries(this.read().drafts)) {
      if (draft.sent?.uniqueIdentifier !== part.uniqueIdentifier) continue;
      const message = restOf(draft.message, part);
      if (message) this.set(key, { message, recipient: draft.recipient });
      else this.delete(key);
      this.sent$.next({ key, part });
    }
  }

  private read(): KeptDrafts {
    return { drafts: {}, ...readStored<KeptDrafts>(localStorage.getItem(KEY), reviveDate) };
  }

  private write(drafts: KeptDrafts['drafts']): void {
    // Nobody is signed in any more, and what a closing screen still wants to keep goes with its user.
    if (this.userId !== undefined) remember(KEY, JSON.stringify({ userId: this.userId, drafts }));
  }
}

function reviveDate(name: string, value: unknown): unknown {
  return (name === 'timestamp' || name === 'repeatStopDate') && value ? new Date(value as string) : value;
}
