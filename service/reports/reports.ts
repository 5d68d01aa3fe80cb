import type { Parts } from '../parts.ts';
import { addUsageReport } from './usage.ts';

/** The figures of a business, each on a page of the client and as a file. */
export function addReports(parts: Parts): void {
  addUsageReport(parts);
}
