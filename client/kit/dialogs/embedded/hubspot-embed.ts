import { InjectionToken } from '@angular/core';
import { deployment } from '../../../core/config/deployment';

/** Where HubSpot's embed scripts lie; without an address the frame stays empty. */
export const HUBSPOT_SCRIPTS = new InjectionToken('HUBSPOT_SCRIPTS', { factory: () => deployment.hubspotScripts });

/** Runs a script of HubSpot's in a frame of its own, with the element that it turns into its page. */
export function embedHubspot(
  frame: HTMLIFrameElement,
  script: string,
  className: string,
  attributes: Record<string, string>,
): void {
  const page = frame.contentDocument;
  if (!page || !script) return;
  page.open();
  page.write('<!doctype html><body></body>');
  page.close();
  const container = page.createElement('div');
  container.className = className;
  for (const [name, value] of Object.entries(attributes)) container.setAttribute(name, value);
  const loader = page.createElement('script');
  loader.src = script;
  page.body.append(container, loader);
}
