/** Ten digits in groups, with or without the 1 before them. Others stay whole: a foreign number would lose its first. */
export function formatPhoneNumber(phoneNumber: string | null | undefined): string {
  const digits = (phoneNumber ?? '').replace(/\D/g, '');
  return digits.replace(/^1?(\d{3})(\d{3})(\d{4})$/, '$1-$2-$3');
}
