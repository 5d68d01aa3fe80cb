import { isRefusal } from '../../core/api/api-messages';

/**
 * Stores what somebody enters as a draft, one request at a time, and what is submitted after all of them: should it be
 * refused, the draft has it all.
 */
export class DraftSaver {
  private running: Promise<void> = Promise.resolve();
  private isWaiting = false;
  private isSubmitting = false;

  /** The request takes along all that is not stored by then. It is refused once somebody else has submitted it. */
  constructor(
    private readonly send: (doComplete: boolean) => Promise<unknown>,
    private readonly onRefused: () => void,
  ) {}

  save(): void {
    if (this.isSubmitting || this.isWaiting) return;
    this.isWaiting = true;
    this.running = this.running.then(() => this.sendWaiting());
  }

  async submit(): Promise<void> {
    this.isSubmitting = true;
    try {
      await this.running;
      await this.send(true);
    } finally {
      this.isSubmitting = false;
    }
  }

  private async sendWaiting(): Promise<void> {
    this.isWaiting = false;
    try {
      await this.send(false);
    } catch (error) {
      // It goes along with the next change.
      console.warn('The draft was not saved.', error);
      if (isRefusal(error)) this.onRefused();
    }
  }
}
