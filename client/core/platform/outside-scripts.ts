import type { Deployment } from '../config/deployment';

interface TaggedWindow {
  dataLayer?: unknown[];
  gtag?: (...command: unknown[]) => void;
}

/** Google's tag script only reads commands; the function that queues them has to be on the page. */
function prepareTags(page: TaggedWindow, address: string): void {
  const queue = (page.dataLayer ??= []);
  page.gtag = function () {
    // The script tells commands from other entries by their being an arguments object.
    // eslint-disable-next-line prefer-rest-params
    queue.push(arguments);
  };
  page.gtag('js', new Date());
  // The address of the page may carry tokens after its path.
  const { origin, pathname } = location;
  page.gtag('config', new URL(address).searchParams.get('id'), { page_location: origin + pathname });
}

/** Loads the outside scripts that the deployment names, and no other. */
export function loadOutsideScripts(scripts: Deployment['scripts']): void {
  if (scripts.tags) prepareTags(globalThis as TaggedWindow, scripts.tags);
  for (const address of Object.values(scripts)) {
    if (!address) continue;
    const script = document.createElement('script');
    script.src = address;
    script.async = true;
    document.head.append(script);
  }
}
