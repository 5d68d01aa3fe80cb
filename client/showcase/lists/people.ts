const firstNames = ['Dana', 'Luis', 'Aiko', 'Sam', 'Grace', 'Tom', 'Elena', 'Noor', 'Peter', 'Ann'];
const lastNames = [
  'Okafor',
  'Prado',
  'Watanabe',
  'Bell',
  'Mbeki',
  'Nilsen',
  'Varga',
  'Haddad',
  'Lindqvist',
  'Lee',
  'Ito',
];

export interface Person {
  name: string;
  number: string;
  texts: number;
  lastMessage: Date | null;
}

export function people(count: number): Person[] {
  return Array.from({ length: count }, (_, i) => ({
    name: `${firstNames[i % firstNames.length]} ${lastNames[(i * 7) % lastNames.length]}`,
    number: `202555${String((i * 7919) % 10_000).padStart(4, '0')}`,
    texts: (i * 31) % 977,
    lastMessage: i % 9 ? new Date(2026, 11, 31 - (i % 200), 9, i % 60) : null,
  }));
}
