import { createServer } from 'node:http';
import { join } from 'node:path';
import { Faults } from './http/faults.ts';
import { Router } from './http/router.ts';
import { createHttpServer } from './http/server.ts';

export interface ServiceOptions {
  port: number;
  /** The folder of a built client to serve as well. */
  pages?: string;
  /** The address to name at the start, when another server stands in front. */
  address?: string;
}

export function portIsFree(port: number): Promise<boolean> {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)));
  });
}

/** Starts the service on this machine alone, with the sample business as it always begins. */
export async function startService({ port, pages, address }: ServiceOptions): Promise<void> {
  const router = new Router();
  const server = createHttpServer({
    router,
    faults: new Faults(),
    userOf: () => undefined,
    ...(pages ? { pages: join(import.meta.dirname, '..', pages) } : {}),
  });
  await new Promise<void>((resolve) => server.listen(port, '127.0.0.1', resolve));
  console.log(`\nVelmora is open at ${address ?? `http://localhost:${port}`}`);
}
