/** All others may hold what a user typed, such as a customer's name or number. */
const harmless = new RegExp(
  '^(id|(account|contact|customer|dashboard|group|groupMessage|location|phone|phoneNumber|user)Id|userName|' +
    'page|pageNum|pageNumber|pageSize|skip|take|orderBy|isOrderDesc|sortBy|startDate|endDate)$',
  'i',
);

const parameter = /(?<start>[?&#;](?<name>[\w.[\]-]+)=)[^&#\s"'<>]*/g;
/** In an address that stands in another, encoded once or more often: "%3F", "%253F". */
const encodedParameter =
  /(?<start>%(?<depth>(?:25)*)(?:3F|26|23|3B)(?<name>[\w.[\]-]+)%\k<depth>3D)(?:(?!%\k<depth>(?:26|23))[^&#\s"'<>])*/gi;
/** The address by which somebody verifies an e-mail address ends with a code. */
const verificationCode = /(sms-hosting(\/|%(?:25)*2F)\d+\2)[^/?#&%\s"'<>]+/gi;

function blank(address: string, ...match: unknown[]): string {
  const { start, name } = match.at(-1) as { start: string; name: string };
  return harmless.test(name) ? address : start;
}

/** Blanks what is not known to be harmless in every address that the record holds, at any depth. */
export function blankSecrets(record: object): void {
  const fields = record as Record<string, unknown>;
  for (const [key, value] of Object.entries(fields)) {
    if (typeof value === 'string') {
      const blanked = value.replace(parameter, blank).replace(encodedParameter, blank).replace(verificationCode, '$1');
      if (blanked !== value) fields[key] = blanked;
    } else if (typeof value === 'object' && value !== null) blankSecrets(value);
  }
}
