import { createServer } from 'node:http';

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

export function startService(_options: ServiceOptions): Promise<void> {
  return Promise.resolve();
}
