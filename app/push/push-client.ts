/** The project that sends the messages, as the page knows it. */
export interface PushProject {
  applicationId: string;
  projectId: string;
  apiKey: string;
  vapidKey: string;
}

/** What a push service gave this installation; the token is the address of its messages. */
export interface PushCredentials {
  token: string;
  /** The sign-in of the connection. The numbers are too large for JSON, so they are kept as texts. */
  acg?: { id: string; securityToken: string };
}

export interface PushConnection {
  /** Does not wait for the other side. */
  close(): void;
}

/** One registration with a push service, and the connection on which its messages arrive. */
export interface PushRegistration {
  credentials: PushCredentials;
  /**
   * Resolves once messages can arrive.
   * @param onMessage takes the data of each message
   * @param onLost is told when the connection ends by itself
   */
  connect(onMessage: (data: unknown) => void, onLost: (error: Error) => void): Promise<PushConnection>;
}

export interface PushClient {
  register(project: PushProject): Promise<PushRegistration>;
}
