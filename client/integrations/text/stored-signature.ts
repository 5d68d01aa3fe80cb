/** The signature in the record of a text. */
export interface StoredSignature {
  signatureId?: number | null;
  /** The colleague whose signature it is. */
  signatureOwner?: string | null;
}
