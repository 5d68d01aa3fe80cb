import type { QueuePage } from '../api/queue-records';
import type { QueueRows } from './queue-rows';

/** Answers a page of the server's list, the first counted as 0. */
export type PageSource = (page: number, pageSize: number) => Promise<QueuePage>;

/** Pages may be so much smaller than usual to begin where they should. */
const smallestPart = 0.7;

/** The page that begins with the last of the held conversations, or else as little as possible before it. */
function overlappingPage(held: number, usualSize: number): { page: number; pageSize: number } {
  let best = usualSize;
  const overlap = (pageSize: number) => (held - 1) % pageSize;
  for (let size = usualSize - 1; size > usualSize * smallestPart; size--)
    if (overlap(size) < overlap(best)) best = size;
  return { page: Math.floor((held - 1) / best), pageSize: best };
}

/**
 * Adds to the rows what the server has behind them, until so many of its first conversations are held or there are no
 * more. Others can leave the server's list between two requests, and those behind them move up. So each page begins with
 * a conversation that is held, as proof that none was skipped.
 */
export async function readOn(
  rows: QueueRows,
  wanted: number,
  usualSize: number,
  source: PageSource,
): Promise<QueueRows> {
  // What is in front of here is held for certain.
  let end = rows.leading;
  let size = usualSize;
  do {
    const { page, pageSize } = end ? overlappingPage(end, size) : { page: 0, pageSize: size };
    const answer = await source(page, pageSize);
    // The server may allow less.
    if (answer.pageSize < pageSize) size = answer.pageSize;
    const start = page * answer.pageSize;
    if (start > 0 && !rows.isLeading(answer.data[0]?.customerId)) {
      end = Math.min(start, end - 1);
    } else {
      rows.append(answer, start);
      end = start + answer.data.length;
    }
  } while (rows.hasMore && rows.leading < wanted);
  return rows;
}
