/** Sends drafts one at a time, of those that wait only the newest, and what is submitted after all of them: should it be refused, the draft has it all. */
export class DraftSaver<T> {
  private running: Promise<void> = Promise.resolve();
  private waiting?: T;
  private isSubmitting = false;

  constructor(private readonly send: (details: T, doComplete: boolean) => Promise<unknown>) {}

  save(details: T): void {
    if (this.isSubmitting) return;
    if (this.waiting === undefined) this.running = this.running.then(() => this.sendWaiting());
    this.waiting = details;
  }

  async submit(details: T): Promise<void> {
    this.isSubmitting = true;
    try {
      await this.running;
      await this.send(details, true);
    } finally {
      this.isSubmitting = false;
    }
  }

  private async sendWaiting(): Promise<void> {
    const { waiting } = this;
    this.waiting = undefined;
    if (waiting === undefined) return;
    try {
      await this.send(waiting, false);
    } catch (error) {
      // The next change sends all of it again.
      console.warn('The draft was not saved.', error);
    }
  }
}
