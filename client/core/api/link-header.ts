import { Pagination } from './api-messages';

/** Splits at a separator, except inside the angle brackets that hold an address. */
function splitOutsideAddresses(text: string, separator: ',' | ';'): string[] {
  return text.split(separator === ',' ? /,(?![^<]*>)/ : /;(?![^<]*>)/);
}

/** Reads the paging that a Link header tells: sections of an address with its relation, and one with the total. */
export function mapLinkHeader(header: string | null): Pagination | null {
  if (!header) return null;
  const result = new Pagination();
  const fields = {
    next: 'nextPage',
    last: 'lastPage',
    first: 'firstPage',
    prev: 'prevPage',
    self: 'currentPage',
  } as const;
  for (const section of splitOutsideAddresses(header, ',')) {
    const [address, relation, ...rest] = splitOutsideAddresses(section, ';');
    if (address === undefined || relation === undefined || rest.length) {
      throw new Error("section could not be split on ';'");
    }
    if (relation === 'total') {
      result.total = Number(address);
      continue;
    }
    const page = /page=(\d+)/.exec(address)?.[1];
    const name = relation.replace(/rel="(.*)"/, '$1').trim();
    if (page && Object.hasOwn(fields, name)) result[fields[name as keyof typeof fields]] = Number(page);
  }
  return result;
}
