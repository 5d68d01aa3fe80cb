import type { ThreadContact } from '../../business/contacts/thread-contact';
import type { ThreadMessage } from './thread-message';

/** One page of a conversation. */
export interface ThreadData {
  contact: ThreadContact;
  /** The newest message first. */
  data: ThreadMessage[];
  /** The conversation's dashboard. */
  locationId: LocationId;
  pageCount: number;
  /** Counted from 0. */
  pageNum: number;
  pageSize: number;
  totalCount: number;
}
