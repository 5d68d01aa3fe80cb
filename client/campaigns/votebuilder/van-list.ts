/** A list of voters that was saved in VoteBuilder. */
export interface VanList {
  name: string;
  /** The people on it. */
  listCount: number;
  savedListId: number;
  doorCount: number;
  description: string;
}

/** How the account is connected with VoteBuilder. Only a working connection has lists. */
export interface VotebuilderIntegration {
  didNotSetup: boolean;
  /** VoteBuilder has taken the access back. */
  isRevoked: boolean;
  /** One page. */
  items: VanList[];
  /** Of all pages. */
  totalCount: number;
}
