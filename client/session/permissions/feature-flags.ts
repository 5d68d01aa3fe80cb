/** The features of the account that can be switched; a flag that it does not know is off. */
export class FeatureFlags {
  constructor(private readonly enabled: ReadonlySet<string> = new Set()) {}

  isEnabled(name: string): boolean {
    return this.enabled.has(name);
  }
}
