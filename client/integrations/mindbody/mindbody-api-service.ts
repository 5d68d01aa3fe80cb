/*
 * Sends the requests for an account's MindBody site and for the reminders of its locations.
 * Settings can be read for the connected site or for one that is still being tried, while the
 * location requests add, update or remove a single link. Nothing is cached or caught here; whether
 * a link has to be added or updated is for the caller to decide.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { MindbodyLocationLink, MindbodySettings } from './mindbody-dto';

const root = 'integrations/mindbody';
const paths = {
  locationSettings: `${root}/locationSettings`,
  getAPIIntegrationLink: `${root}/getAPIIntegrationLink`,
  integration: `${root}/integration`,
  locationIntegration: `${root}/locationIntegration`,
};

@Service()
export class MindbodyApiService {
  private readonly authApiService = inject(AuthApiService);

  /** Of the connected site, or of another one that is to be connected. */
  locationSettings(siteId?: number): Promise<MindbodySettings | null> {
    // Compares with undefined rather than testing for truth, so a site ID of 0 is still sent and
    // only a missing one asks for the connected site.
    return this.authApiService.get(paths.locationSettings, siteId === undefined ? undefined : { siteId });
  }

  /** The address at which MindBody lets Velmora in. */
  async getAPIIntegrationLink(siteId: number): Promise<string> {
    const path = `${paths.getAPIIntegrationLink}/${siteId}`;
    // Unwraps the address, so callers get a plain string instead of the answer's object.
    return (await this.authApiService.get<{ integrationLink: string }>(path)).integrationLink;
  }

  disconnect(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  addLocation(link: Partial<MindbodyLocationLink>): Promise<unknown> {
    return this.authApiService.post(paths.locationIntegration, link);
  }

  updateLocation(link: Partial<MindbodyLocationLink>): Promise<unknown> {
    return this.authApiService.put(paths.locationIntegration, link);
  }

  /**
   * Takes MindBody's ID of the location, not that of the dashboard which sends its reminders.
   */
  unlinkLocation(mindBodyLocationId: number): Promise<unknown> {
    return this.authApiService.delete(`${paths.locationIntegration}/${mindBodyLocationId}`);
  }
}
