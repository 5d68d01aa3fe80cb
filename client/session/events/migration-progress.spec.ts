import { MigrationProgress } from './migration-progress';

it('counts nothing to migrate as done, and no total as not begun', () => {
  const cases: [done: number | undefined, total: number | undefined, percent: number][] = [
    [0, 0, 100],
    [5, 10, 50],
    [12, 10, 100],
    [5, undefined, 0],
  ];
  for (const [contacts, totalContacts, percent] of cases) {
    expect(new MigrationProgress({ contacts, totalContacts } as MigrationProgress).contactsPercent).toBe(percent);
  }
});
