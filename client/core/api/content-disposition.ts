/**
 * The name and extension of a downloaded file. Only plain names with a single dot are taken over; any other is
 * "unknown".
 */
export function fileDataOf(header: string | null): { filename: string; fileExtension: string } {
  const name = /filename="?([\w\-., ]+\.[a-z\d]{1,5})(?="|\s*(?:;|$))/i.exec(header ?? '')?.[1];
  const [filename, fileExtension, ...rest] = name?.split('.') ?? [];
  if (!filename || !fileExtension || rest.length) return { filename: 'unknown', fileExtension: '' };
  return { filename, fileExtension };
}
