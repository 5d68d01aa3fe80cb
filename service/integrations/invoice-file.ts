/*
 * Puts one small sample PDF among the files of a business and returns its id.
 */
import type { Business } from '../business/business.ts';

const id = 'invoice.pdf';
/**
 * Four spaces pad the text line to the 57 bytes stated by /Length; whoever edits it must keep both
 * in step.
 */
const lines = [
  '%PDF-1.4',
  '1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj',
  '2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj',
  '3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 420 300]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>endobj',
  '4 0 obj<</Length 57>>stream',
  'BT /F 20 Tf 40 220 Td (Sample invoice: $180.00) Tj ET    ',
  'endstream endobj',
  '5 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj',
  'trailer<</Root 1 0 R>>',
  '%%EOF',
];

/** The document that goes along with the texts about invoices. */
export function invoiceFile({ files }: Business): string {
  if (!files.has(id)) files.set(id, { id, mimeType: 'application/pdf', data: Buffer.from(lines.join('\n')) });
  return id;
}
