import { inject, Service } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { deployment } from '../../core/config/deployment';
import { PlatformService } from '../../core/platform/platform-service';
import { signInByWindow } from './sign-in-window';

const hosts = deployment.identityProviders;

/** Gets the tokens with which Google and Microsoft vouch for a user. */
@Service()
export class ProviderTokenService {
  private readonly platformService = inject(PlatformService);

  async getMicrosoftToken(clientId: string, tenantId: string): Promise<string> {
    if (this.platformService.device !== 'electron') {
      return signInByWindow({
        address: `${hosts.microsoft}/${tenantId}/oauth2/v2.0/authorize`,
        clientId,
        responseType: 'token',
        features: 'height=600,left=0,top=0',
        parameters: { prompt: 'select_account' },
      });
    }
    const answer = await this.platformService.invoke('sso:microsoft', { clientId, tenantId });
    const [name, token] = answer?.split('&')[0]?.split('=') ?? [];
    if (!name?.endsWith('access_token') || !token) throw new Error('The answer holds no token.');
    return decodeURIComponent(token);
  }

  async getGoogleToken(clientId: string): Promise<string> {
    if (this.platformService.device !== 'electron') {
      return signInByWindow({
        address: `${hosts.google}/o/oauth2/auth`,
        clientId,
        responseType: 'id_token',
        features: 'height=300,left=0,top=0',
      });
    }
    const { clientSecret } = AppConfig.sso.google;
    const answer = await this.platformService.invoke('sso:google', { clientId, clientSecret });
    const { id_token: token } = JSON.parse(answer?.body ?? '{}') as { id_token?: string };
    if (!token) throw new Error('The answer holds no token.');
    return token;
  }
}
