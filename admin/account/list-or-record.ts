import type { UrlMatcher } from '@angular/router';

/** Matches the address of a tab's list, and of each record below it: one page, which has kept the list on the way back. */
export function listOrRecord(path: string, idName: string): UrlMatcher {
  return (segments) => {
    const [list, id] = segments;
    if (list?.path !== path || segments.length > 2) return null;
    return { consumed: segments, posParams: id ? { [idName]: id } : {} };
  };
}

/** The id in the address, as the input of such a page. */
export const recordId = (id: string | undefined): number | undefined => (id === undefined ? undefined : Number(id));
