import { inject, Service, signal } from '@angular/core';
import { fromEvent, merge, Subject } from 'rxjs';
import { readStored } from '../../core/storage/page-storage';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import type { SentPart } from '../sending/sent-part';
import { beginsWith, fileAt, restOf } from '../sending/sent-part';
import type { MessageDraft } from './message-draft';

const KEY = 'vlmMessageDrafts';

/** The customer id of a reply, or a name for what belongs to no conversation yet. */
export type DraftKey = CustomerId | string;

interface KeptDrafts {
  userId?: number;
  drafts: Record<DraftKey, MessageDraft>;
}

/**
 * The unsent messages of the signed-in user. They lie in the local storage, since the page can be loaded anew at any
 * time, the desktop program restarts for its updates, and other tabs show them, too. The next user must not find them.
 */
@Service()
export class DraftStore {
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private userId?: number;
  /** Those for which the storage has no room now. What it holds of them is older. */
  private readonly unstored = new Map<string, MessageDraft>();
  private isToldOfLimit = false;

  /** The names of files on their way. They go on when their composer is left. */
  readonly coming = signal<readonly string[]>([]);
  /** Word that drafts may no longer be what they were, by this tab or another one. */
  readonly changed$ = new Subject<void>();
  /** Word that the server has a part of a draft. By then the draft is what is left of it. */
  readonly sent$ = new Subject<{ key: string; part: SentPart }>();

  constructor() {
    const { onPermissions$, onBeforeLogout$ } = inject(AppBusService);
    onPermissions$.subscribe(({ userId }) => {
      if (userId !== this.userId) this.forget();
      this.userId = userId;
      if (this.readAll().userId !== userId) localStorage.removeItem(KEY);
    });
    // A session that merely ends leaves them to its user, who signs in again to go on.
    onBeforeLogout$.subscribe(() => {
      this.userId = undefined;
      this.forget();
      localStorage.removeItem(KEY);
    });
    // A tab that slept in the background has not heard of all that was stored.
    merge(fromEvent(window, 'storage'), fromEvent(window, 'focus')).subscribe(() => this.changed$.next());
  }

  get(key: DraftKey): MessageDraft | undefined {
    return this.unstored.get(String(key)) ?? this.read()[key];
  }

  set(key: DraftKey, draft: MessageDraft | undefined): void {
    this.put(key, draft);
    this.changed$.next();
  }

  /**
   * Gives a new message a place of its own for as long as it is written. What was left there by a tab that has gone, or
   * was loaded anew, goes on from here, the newest first, unless the message has its words already.
   */
  async hold<T>(phoneNumber: string, isBegun: boolean, write: (key: string) => Promise<T>): Promise<T> {
    const left = this.readEach().filter((draft) => !isBegun && this.placeOf(...draft) === phoneNumber);
    for (const [key] of left.reverse()) {
      const held = await navigator.locks.request(key, { ifAvailable: true }, async (lock) => {
        return lock && { result: await write(key) };
      });
      if (held) return held.result;
    }
    const key = `new:${phoneNumber}:${crypto.randomUUID()}`;
    return navigator.locks.request(key, () => write(key));
  }

  /** The server has this part of whichever draft it belongs to. */
  settle(part: SentPart): void {
    const isOther = ({ uniqueIdentifier }: SentPart) => uniqueIdentifier !== part.uniqueIdentifier;
    for (const [key, draft] of this.readEach()) {
      const { parts = [], recipient, timestamp, isRecurring, recurrence } = draft;
      // A text that was changed since, or is for somebody else by now, is another message.
      const isForAnother =
        recipient && !this.domainUtilsService.arePhonesTheSame(recipient.phoneNumber, part.addressee.phoneNumber);
      if (isForAnother || !beginsWith(draft.message ?? '', part) || parts.every(isOther)) continue;
      const message = restOf(draft.message, part);
      const attachments = draft.attachments?.filter((file) => !part.files.includes(fileAt(file)));
      const isLeft = message || attachments?.length;
      const schedule = part.isScheduled ? {} : { timestamp, isRecurring, recurrence };
      const left = { message, attachments, parts: parts.filter(isOther), recipient, ...schedule };
      this.put(key, isLeft ? left : undefined);
      this.sent$.next({ key, part });
    }
  }

  /** The server has refused it: what is written behind it belongs to the same message. False when no draft has it. */
  refuse({ uniqueIdentifier }: SentPart): boolean {
    const isIt = (part?: SentPart) => part?.uniqueIdentifier === uniqueIdentifier;
    const drafts = this.readEach().filter(([, { parts }]) => parts?.some(isIt));
    for (const [key, draft] of drafts) {
      const parts = isIt(draft.parts?.at(-1)) ? draft.parts?.slice(0, -1) : draft.parts;
      this.put(key, { ...draft, parts: parts?.map((part) => ({ ...part, isRefused: part.isRefused || isIt(part) })) });
    }
    return drafts.length > 0;
  }

  /** The number for which a new message was begun; none also when it goes to another one by now. */
  private placeOf(key: string, { recipient }: MessageDraft): string | undefined {
    const [kind, phoneNumber] = key.split(':');
    if (kind !== 'new') return undefined;
    const isSame = !recipient || this.domainUtilsService.arePhonesTheSame(recipient.phoneNumber, phoneNumber);
    return isSame ? phoneNumber : '';
  }

  private put(key: DraftKey, draft: MessageDraft | undefined): void {
    // Nobody is signed in any more, or by another tab somebody else: what a closing screen still wants to keep goes
    // with its user.
    const { userId = this.userId } = this.readAll();
    if (userId === undefined || userId !== this.userId) return;
    if (draft) {
      this.unstored.set(String(key), draft);
    } else {
      this.unstored.delete(String(key));
      // As text it holds no draft that is undefined.
      this.write({ ...this.read(), [key]: undefined });
    }
    for (const [name, waiting] of this.unstored) {
      if (this.write({ ...this.read(), [name]: waiting })) this.unstored.delete(name);
    }
  }

  private forget(): void {
    this.unstored.clear();
    this.isToldOfLimit = false;
  }

  private readAll(): KeptDrafts {
    return { drafts: {}, ...readStored<KeptDrafts>(localStorage.getItem(KEY), reviveDate) };
  }

  private read(): KeptDrafts['drafts'] {
    const { userId, drafts } = this.readAll();
    return userId === this.userId ? drafts : {};
  }

  private readEach(): [string, MessageDraft][] {
    return Object.entries({ ...this.read(), ...Object.fromEntries(this.unstored) });
  }

  /** Whether there was room. Otherwise everything stays as it was. */
  private write(drafts: Partial<KeptDrafts['drafts']>): boolean {
    try {
      localStorage.setItem(KEY, JSON.stringify({ userId: this.userId, drafts }));
      return true;
    } catch (error) {
      console.warn('A draft cannot be stored.', error);
      if (!this.isToldOfLimit) {
        this.vlmNotificationService.showError(
          'This browser has no room left for unsent messages. What you write now is kept until you close or reload this page.',
        );
      }
      this.isToldOfLimit = true;
      return false;
    }
  }
}

function reviveDate(name: string, value: unknown): unknown {
  return (name === 'timestamp' || name === 'repeatStopDate') && value ? new Date(value as string) : value;
}
