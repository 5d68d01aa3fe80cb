import type { Business } from '../business/business.ts';
import { freeName } from '../business/names.ts';
import type { ContactTag, CustomField, Dashboard } from '../business/records.ts';

type Listed = ContactTag | CustomField;
/** What has no id yet is new. */
export type Edited<T extends Listed> = Omit<T, 'id' | 'accountId' | 'locationId'> & { id?: number | undefined };

/** A dashboard's tags or fields, which its managers order by hand and save as one list. */
export class ManagedList<T extends Listed> {
  private readonly business: Business;
  private readonly records: T[];
  private readonly what: string;
  private readonly nameOf: (record: Edited<T>) => string;

  constructor(business: Business, records: T[], what: string, nameOf: (record: Edited<T>) => string) {
    this.business = business;
    this.records = records;
    this.what = what;
    this.nameOf = nameOf;
  }

  of({ id }: Pick<Dashboard, 'id'>): T[] {
    return this.records.filter(({ locationId }) => locationId === id);
  }

  /**
   * Takes up the list as somebody saw it. What it leaves out stays, since a colleague may have just added it; what has
   * been deleted meanwhile does not come back.
   */
  save(dashboard: Dashboard, list: Edited<T>[]): T[] {
    const old = new Map(this.of(dashboard).map((record) => [record.id, record]));
    const kept = list.filter(({ id }) => !id || old.has(id));
    const names = [...old.values()].filter((record) => !kept.some(({ id }) => id === record.id)).map(this.nameOf);
    for (const record of kept) names.push(freeName(this.what, this.nameOf(record), names));

    for (const record of kept) {
      const known = old.get(record.id ?? 0);
      const { id: locationId, accountId } = dashboard;
      if (known) Object.assign(known, record);
      else this.records.push({ ...record, id: this.business.newId(), locationId, accountId } as unknown as T);
    }
    this.records.sort((a, b) => a.sortIndex - b.sortIndex);
    return this.of(dashboard);
  }

  remove(record: T): T[] {
    this.records.splice(this.records.indexOf(record), 1);
    return this.of({ id: record.locationId });
  }
}
