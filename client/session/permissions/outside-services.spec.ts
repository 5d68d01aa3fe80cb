import { deployment } from '../../core/config/deployment';
import type { OutsideWindow } from '../../core/platform/outside-scripts';
import { loadOutsideScripts, offerReferralWidget } from '../../core/platform/outside-scripts';
import { identifyToAnalytics, identifyToGuidance, loadReferralWidget } from './outside-services';
import type { Location, UserPermissions } from './permissions';

const page = globalThis as OutsideWindow;
const none = { ...deployment.scripts };
const dashboard = { id: 1, hasManagerPermissions: true } as Location;
const scriptsOnPage = () => [...document.head.querySelectorAll('script')].map(({ src }) => src);

afterEach(() => {
  Object.assign(deployment.scripts, none);
  for (const script of document.head.querySelectorAll('script')) script.remove();
  for (const name of ['pendo', 'Userlane', 'UserlaneCommandObject', 'loadRFPopupScript'] as const) delete page[name];
});

it('tells a script that loads after the sign-in who the user is', () => {
  deployment.scripts.guidance = 'https://guidance.example/script.js?id=77';
  deployment.scripts.productAnalytics = 'https://analytics.example/script.js';
  loadOutsideScripts(deployment.scripts);
  expect(scriptsOnPage()).toEqual([deployment.scripts.productAnalytics, deployment.scripts.guidance]);

  for (const userId of [7, 8]) identifyToAnalytics({ userId } as UserPermissions, dashboard);
  identifyToGuidance({ userId: 8 } as UserPermissions, dashboard);
  expect(page.pendo?._q?.[0]).toMatchObject(['initialize', { visitor: { id: 8, role: 2 } }]);
  const commands = page.Userlane?.q?.map((command) => [...(command as IArguments)]);
  expect(commands).toMatchObject([
    ['identify', '8', { securityLevel: 2 }],
    ['init', '77'],
  ]);
});

it('loads the referral widget once, and not before it is asked for', async () => {
  deployment.scripts.referrals = 'https://referrals.example/widget.js';
  loadOutsideScripts(deployment.scripts);
  offerReferralWidget(deployment.scripts.referrals);
  expect(scriptsOnPage()).toEqual([]);
  await loadReferralWidget();
  await loadReferralWidget();
  expect(scriptsOnPage()).toEqual([deployment.scripts.referrals]);
});
