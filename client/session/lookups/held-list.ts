/** One list of one dashboard, requested once however many callers want it. */
export class HeldList<T> {
  private held?: { dashboardId: LocationId; items: Promise<T[]> };

  constructor(private readonly load: (dashboardId: LocationId) => Promise<T[]>) {}

  /** A list of the caller's own, which may be added to. */
  async get(dashboardId: LocationId): Promise<T[]> {
    if (this.held?.dashboardId !== dashboardId) this.held = { dashboardId, items: this.load(dashboardId) };
    const { held } = this;
    try {
      return [...((await held.items) ?? [])];
    } catch (error) {
      // The next caller asks again, unless that has happened meanwhile.
      if (this.held === held) this.drop();
      throw error;
    }
  }

  drop(): void {
    this.held = undefined;
  }
}
