import { AppConfig } from '../../core/config/app-config';

/** Whether an address lies on one of the hosts that the client's settings name as its service. */
export function isServiceAddress(address: string): boolean {
  const origin = URL.parse(address, location.origin)?.origin;
  const { urlWS, urlApi, urlP2PSend, urlUploadCampaignAF } = AppConfig.api.apiConfig;
  return [urlWS, urlApi, urlP2PSend, urlUploadCampaignAF].some(
    (root) => origin === URL.parse(root, location.origin)?.origin,
  );
}
