/** Opens the dialog for a new message. */
export abstract class MessageComposer {
  abstract composeMessage(message: { phoneNumber: string }, options?: unknown): Promise<unknown>;
}
