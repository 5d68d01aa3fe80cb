import { AppConfig } from '../../core/config/app-config';

const originOf = (address: string) => URL.parse(address, location.href)?.origin;

/** Whether an address lies on one of the hosts that the client's settings name as its service. */
export function isServiceAddress(address: string): boolean {
  const { urlWS, urlApi, urlP2PSend, urlUploadCampaignAF } = AppConfig.api.apiConfig;
  const origin = originOf(address);
  return !!origin && [urlWS, urlApi, urlP2PSend, urlUploadCampaignAF].map(originOf).includes(origin);
}
