import type { AdminCarrierLookupDto } from '../../admin/core/api/admin-dto.ts';
import { tenDigits } from '../business/phone-number.ts';
import type { Directory } from './directory.ts';

const ownCarriers: Record<number, string> = { 1: 'Twilio', 2: 'Bandwidth' };
const mobileCarriers = ['T-Mobile', 'Verizon Wireless', 'AT&T Wireless'];
const landlineCarriers = ['Lumen', 'Frontier'];

/** What the carriers say about telephone numbers, as they are typed. */
export function carrierLookup(directory: Directory): (typed: string) => AdminCarrierLookupDto {
  const carriersOfOwn = new Map<string, string>();
  for (const { dashboard, entry } of directory.dashboards()) {
    if (!dashboard.deletedUTC) carriersOfOwn.set(dashboard.phoneNumber, ownCarriers[entry.file.carrierId] ?? '');
  }
  return (typed) => {
    const phoneNumber = tenDigits(typed);
    const unknown = { phoneNumberType: '', carrier: '', numberInvalid: false, numberNotFound: false };
    // Neither an area nor an exchange begins with 0 or 1.
    if (!phoneNumber || !/^[2-9]\d\d[2-9]/.test(phoneNumber)) {
      return { ...unknown, phoneNumber: typed, numberInvalid: true };
    }
    const own = carriersOfOwn.get(phoneNumber);
    if (own) return { ...unknown, phoneNumber, phoneNumberType: 'VoIP', carrier: own };
    // Nobody has these, which is why no text to them is ever delivered.
    if (phoneNumber.endsWith('13')) return { ...unknown, phoneNumber, numberNotFound: true };
    const isMobile = Number(phoneNumber.at(-1)) < 8;
    const carriers = isMobile ? mobileCarriers : landlineCarriers;
    const carrier = carriers[Number(phoneNumber) % carriers.length];
    return { ...unknown, phoneNumber, phoneNumberType: isMobile ? 'Mobile' : 'Landline', carrier };
  };
}
