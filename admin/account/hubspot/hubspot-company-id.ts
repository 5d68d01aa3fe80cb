import { deployment } from '@client/core/config/deployment';

/** The id in the address that HubSpot shows for a company. The failures are for whoever has pasted it. */
export function getHubSpotCompanyId(hubspotUrl: string): string {
  if (!hubspotUrl) throw new Error('No URL found.');
  const { host, pathname } = new URL(hubspotUrl);
  if (host !== new URL(deployment.links.hubspot).host) throw new Error('URL is not a Hubspot URL');
  const id = pathname.toLowerCase().split('/').filter(Boolean).at(-1) ?? '';
  if (!/^\d+$/.test(id)) throw new Error('Invalid Hubspot URL: Record Id was not a valid number');
  return id;
}
