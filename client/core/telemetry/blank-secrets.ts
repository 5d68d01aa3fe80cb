// Groups carry what their users call them and note about them in the addresses of their requests.
const secretParameter = /([?&#;](?:[\w-]*token|sig|[\w-]*signature|name|notes|startWith)=)[^&#\s"'<>]*/gi;

/** Blanks the values of such parameters in every address that the record holds, at any depth. */
export function blankSecrets(record: object): void {
  const fields = record as Record<string, unknown>;
  for (const [key, value] of Object.entries(fields)) {
    if (typeof value === 'string') {
      const blanked = value.replace(secretParameter, '$1');
      if (blanked !== value) fields[key] = blanked;
    } else if (typeof value === 'object' && value !== null) blankSecrets(value);
  }
}
