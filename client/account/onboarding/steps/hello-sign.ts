import { AppConfig } from '../../../core/config/app-config';
import { loadLate } from '../../../core/lifecycle/load-late';

/** What is used of HelloSign's client for letters that are signed inside the page. */
export interface HelloSignClient {
  open(address: string, options: { clientId: string; container: HTMLElement; skipDomainVerification: boolean }): void;
  on(event: 'sign' | 'close' | 'ready', handler: () => void): void;
  off(event: 'sign' | 'close' | 'ready'): void;
  close(): void;
}

/** Only a deployment in production runs on a domain that HelloSign knows. */
export const skipDomainVerification = !AppConfig.isProduction;

export async function createHelloSignClient(): Promise<HelloSignClient> {
  // The package's own entry is a development build.
  // @ts-expect-error The package has no types.
  const { default: HelloSign } = await loadLate(() => import('hellosign-embedded/umd/embedded.production.min.js'));
  return new HelloSign();
}
