/** The user who sent a message. */
export interface MessageSender {
  firstName: string;
  lastName: string;
  profileImageUrl: string;
}

/** Who followed the links of a sent message. */
export interface MessageClickThrough {
  messageId: number;
  urls: MessageClickThroughUrl[];
}

export interface MessageClickThroughUrl {
  url: string;
  uniqueClicks: number;
  /** In percent. */
  clickRate: number;
  clicks: MessageClickThroughUrlClick[];
}

export interface MessageClickThroughUrlClick {
  ipAddress: string;
  timestampUtc: Date;
}
