import type { Location } from '../../session/permissions/permissions';

export type SortDirection = 'asc' | 'desc';

/** By which columns the list of dashboards is sorted; those without a direction are left out. */
export interface NumberSorts {
  description?: SortDirection;
  formattedPhoneNumber?: SortDirection;
  arrivedMessagesCount?: SortDirection;
}

const columns = ['description', 'formattedPhoneNumber', 'arrivedMessagesCount'] as const;

/** Whether the dashboard's name or number holds the text; hyphens do not count in numbers. */
export function matchesNumber(location: Location, filter: string): boolean {
  const text = filter.toUpperCase();
  const digits = text.replaceAll('-', '');
  const { description, formattedPhoneNumber, phoneNumber } = location;
  return Boolean(
    description?.toUpperCase().includes(text) ||
    formattedPhoneNumber?.replaceAll('-', '').toUpperCase().includes(digits) ||
    phoneNumber?.toUpperCase().includes(digits),
  );
}

/** The favorites first; within both parts the first column decides in which two dashboards differ. */
export function sortNumbers(locations: readonly Location[], sorts: NumberSorts): Location[] {
  const compare = (a: Location, b: Location): number => {
    for (const column of columns) {
      const direction = sorts[column];
      if (!direction || a[column] === b[column]) continue;
      return a[column] > b[column] === (direction === 'asc') ? 1 : -1;
    }
    return 0;
  };
  return locations.toSorted((a, b) => Number(b.isFavorite) - Number(a.isFavorite) || compare(a, b));
}
