import type { Deployment } from '../config/deployment';

/** What outside services have on the page, each only where the deployment names its script. */
export interface OutsideWindow {
  dataLayer?: unknown[];
  gtag?: (...command: unknown[]) => void;
  pendo?: { initialize(options: object): void; _q?: unknown[] };
  Userlane?: { (...command: unknown[]): void; q?: unknown[] };
  UserlaneCommandObject?: string;
  /** The referral widget. */
  RF?: { user?: Record<string, string>; showPopup?(): void };
  loadRFPopupScript?: () => unknown;
  /** The booking widget. */
  Calendly?: { showPopupWidget(address: string): void };
}

const page = globalThis as OutsideWindow;

/** A function that keeps its commands until the script has loaded, in the form in which these scripts expect them. */
function commandQueue(queue: unknown[]): (...command: unknown[]) => void {
  return function () {
    // The scripts tell commands from other entries by their being an arguments object.
    // eslint-disable-next-line prefer-rest-params
    queue.push(arguments);
  };
}

function prepareTags(address: string): void {
  page.gtag = commandQueue((page.dataLayer ??= []));
  page.gtag('js', new Date());
  // The address of the page may carry tokens after its path.
  const { origin, pathname } = location;
  page.gtag('config', new URL(address).searchParams.get('id'), { page_location: origin + pathname });
}

function prepareProductAnalytics(): void {
  const queue: unknown[] = [];
  // The script starts with the first entry, which has to be the user of the moment.
  page.pendo = { _q: queue, initialize: (options) => queue.unshift(['initialize', options]) };
}

function prepareGuidance(): void {
  const queue: unknown[] = [];
  page.UserlaneCommandObject = 'Userlane';
  page.Userlane = Object.assign(commandQueue(queue), { q: queue });
}

function addScript(address: string, className = ''): void {
  const script = document.createElement('script');
  script.src = address;
  script.async = true;
  script.className = className;
  document.head.append(script);
}

/** Loads the outside scripts that the deployment names, and no other. What is asked of them meanwhile is queued. */
export function loadOutsideScripts(scripts: Omit<Deployment['scripts'], 'referrals' | 'booking' | 'zapier'>): void {
  const { tags, productAnalytics, guidance, siteControl } = scripts;
  if (tags) prepareTags(tags);
  if (productAnalytics) prepareProductAnalytics();
  if (guidance) prepareGuidance();
  for (const address of [tags, productAnalytics, guidance, siteControl]) if (address) addScript(address);
}

/** The referral widget reads its user when it loads, so it has to wait for the sign-in. */
export function offerReferralWidget(address: string): void {
  if (!address) return;
  page.loadRFPopupScript = () => {
    const className = 'rf-popup-script';
    if (!document.querySelector(`.${className}`)) addScript(address, className);
  };
}

/** Loaded only when its entry comes in sight, since it is hardly ever wanted. */
export function loadBookingWidget(address: string): void {
  if (!address || document.querySelector('.vlm-booking-widget')) return;
  const styles = document.createElement('link');
  styles.rel = 'stylesheet';
  styles.href = address.replace(/\.js$/, '.css');
  document.head.append(styles);
  addScript(address, 'vlm-booking-widget');
}
