import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

const hour = 3_600_000;

/** Gives out the addresses of stored files: whoever has one can open the file, for an hour or two. */
export class MediaAddresses {
  private readonly origin: string;
  private readonly key = randomBytes(32);

  constructor(origin: string) {
    this.origin = origin;
  }

  of(fileId: string): string {
    // The same all through an hour, so that a browser keeps the pictures it has.
    const expires = new Date((Math.ceil(Date.now() / hour) + 1) * hour).toISOString();
    const signature = this.sign(fileId, expires).toString('base64url');
    // Clients tell a video by the end of its address.
    const query = new URLSearchParams({ se: expires, sig: signature, name: fileId });
    return `${this.origin}/webservices/media/${fileId}?${query}`;
  }

  /** The id of the file that an address of this service names, also when the address has expired. */
  fileOf(address: string): string | undefined {
    const { pathname, searchParams } = URL.parse(address, this.origin) ?? {};
    const fileId = /^\/webservices\/media\/([^/]+)$/.exec(pathname ?? '')?.[1];
    const isOwn = fileId && searchParams && this.isSigned(fileId, searchParams);
    return isOwn ? fileId : undefined;
  }

  /** The address under which the same file opens now. One that is not of this service stays as it is. */
  renew(address: string): string {
    const fileId = this.fileOf(address);
    return fileId ? this.of(fileId) : address;
  }

  isOpen(fileId: string, query: URLSearchParams): boolean {
    return this.isSigned(fileId, query) && Date.parse(query.get('se') ?? '') > Date.now();
  }

  private isSigned(fileId: string, query: URLSearchParams): boolean {
    const given = Buffer.from(query.get('sig') ?? '', 'base64url');
    const expected = this.sign(fileId, query.get('se') ?? '');
    return given.length === expected.length && timingSafeEqual(given, expected);
  }

  private sign(fileId: string, expires: string): Buffer {
    return createHmac('sha256', this.key).update(`${expires} ${fileId}`).digest();
  }
}
