/** The file's content as a data address. */
export function readAsDataUrl(file: File): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error ?? new Error('The file could not be read.'));
    reader.readAsDataURL(file);
  });
}

/** What a Base64 data address holds. */
export function bytesOf(address: string): Uint8Array<ArrayBuffer> {
  const content = atob(address.slice(address.indexOf(',') + 1));
  return Uint8Array.from(content, (character) => character.charCodeAt(0));
}

/** What a file chooser takes for "accept". */
export function acceptList(extensions: readonly string[]): string {
  return extensions.map((extension) => `.${extension}`).join(',');
}
