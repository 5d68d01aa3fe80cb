/** What the keyboard reaches a host by: the host itself or the first control in it. */
export function controlOf(host: HTMLElement): HTMLElement | null {
  return host.tabIndex < 0 ? host.querySelector<HTMLElement>('button, [tabindex]') : host;
}
