import { InjectionToken } from '@angular/core';

/** Where HubSpot's embed scripts lie; without an address the frame stays empty. */
export interface HubspotScripts {
  meetings: string;
  /** With "{portalId}" at the place of the portal's identifier. */
  forms: string;
}

/** Filled at start-up from the deployment's settings. */
export const HUBSPOT_SCRIPTS = new InjectionToken<HubspotScripts>('HUBSPOT_SCRIPTS', {
  factory: () => ({ meetings: '', forms: '' }),
});

/** Runs a script of HubSpot's in a frame of its own, with the element that it turns into its page. */
export function embedHubspot(
  place: HTMLElement,
  script: string,
  className: string,
  attributes: Record<string, string>,
): HTMLIFrameElement {
  const frame = document.createElement('iframe');
  frame.className = 'hubspot-demo';
  place.append(frame);
  const page = frame.contentDocument;
  if (!page || !script) return frame;

  page.open();
  page.write('<!doctype html><body></body>');
  page.close();
  const container = page.createElement('div');
  container.className = className;
  for (const [name, value] of Object.entries(attributes)) container.setAttribute(name, value);
  const loader = page.createElement('script');
  loader.src = script;
  page.body.append(container, loader);
  return frame;
}
