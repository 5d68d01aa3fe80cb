/** The ten digits by which a typed number is kept; nothing when it is none, or one of another country. */
export function tenDigits(text: unknown): string | undefined {
  return /^(?:\+?1)?(\d{10})$/.exec(String(text ?? '').replace(/[^\d+]/g, ''))?.[1];
}

/** The digits of a number that texts can go to, a short code among them. */
export function textableNumber(text: string): string | undefined {
  const digits = text.replace(/[^\d+]/g, '');
  return tenDigits(digits) ?? (/^[02-9]\d{4,5}$/.test(digits) ? digits : undefined);
}

export function formatted(phoneNumber: string): string {
  return phoneNumber.replace(/^(\d{3})(\d{3})(\d{4})$/, '$1-$2-$3');
}
