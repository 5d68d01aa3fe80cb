import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Route } from '@angular/router';
import { provideRouter, Router } from '@angular/router';
import { NavigationService } from './core/navigation/navigation-service';
import { keysOf } from './core/members';
import { addressOf, pages } from './core/navigation/pages';
import { menuTable } from './portal/menu/menu-table';
import { portalRoutes } from './portal-routes';
import { routes } from './routes';
import { AuthGuard } from './session/auth/auth-guard';
import { LoginPageGuard } from './session/auth/login-page-guard';
import { AccessGuard } from './session/guards/access-guard';
import { MfaSetupRequiredGuard } from './session/guards/mfa-setup-required-guard';

@Component({ template: '' })
class Page {}

/** The table alone: the pages would take their time to load. */
function withoutPages({ loadComponent, loadChildren, component, children, ...route }: Route): Route {
  if (children) return { ...route, children: children.map(withoutPages) };
  // The portal, which alone has no title.
  if (loadChildren && !route.title) return { ...route, children: portalRoutes.map(withoutPages) };
  // A feature has pages of its own below its address.
  if (loadChildren) return { ...route, children: [{ matcher: (consumed) => ({ consumed }), component: Page }] };
  return loadComponent || component ? { ...route, component: Page } : route;
}

const everyRight = {
  userLogged: true,
  mayOpen: () => true,
  p2pEnabled: true,
  reviewsEnabled: true,
  isFeatureAuthviaEnabled: true,
  hasReferrals: false,
};

beforeEach(() => {
  const guards = [AccessGuard, AuthGuard, LoginPageGuard, MfaSetupRequiredGuard].map((provide) => ({
    provide,
    useValue: { canActivate: () => true },
  }));
  TestBed.configureTestingModule({ providers: [provideRouter(routes.map(withoutPages)), guards] });
});

it('leads from the bare address to the queue, at the start and later, without the parameters of a link', async () => {
  const router = TestBed.inject(Router);
  for (const address of ['/app?campaign=spring', '/app/contacts', '/app']) await router.navigateByUrl(address);
  expect(router.url).toBe('/app/queue');
  await router.navigateByUrl('/app?campaign=spring');
  expect(router.url).toBe('/app/queue');
});

it('opens each page at its address, not the area above it', async () => {
  const router = TestBed.inject(Router);
  const titles: Record<string, unknown> = {};
  // What an email leads to has more than one part that changes.
  const keys = keysOf(pages).filter((key) => key !== 'email-verification');
  for (const key of keys) {
    await router.navigateByUrl(addressOf(key, '7'));
    let route = router.routerState.snapshot.root;
    while (route.firstChild && !route.title) route = route.firstChild;
    titles[key] = route.title;
  }
  const names = keys.map((key) => [key, pages[key].name]);
  expect(titles).toEqual({ ...Object.fromEntries(names), account: pages['account-usage'].name });
});

it('has a page for every address that the client opens', async () => {
  const navigation = TestBed.inject(NavigationService);
  const router = TestBed.inject(Router);
  const addresses = new Set<string>();
  vi.spyOn(router, 'navigateByUrl').mockImplementation(async (url) => Boolean(addresses.add(String(url))));
  for (const [name, open] of Object.entries(navigation)) if (name.startsWith('navigate')) open('7');
  vi.restoreAllMocks();
  expect(addresses.size).toBeGreaterThan(70);

  for (const { link, subMenus = [] } of menuTable(everyRight)) {
    for (const address of [link, ...subMenus.map((subMenu) => subMenu.link)]) if (address) addresses.add(address);
  }

  const unknown: string[] = [];
  for (const address of addresses) {
    await router.navigateByUrl(address);
    let route = router.routerState.snapshot.root;
    while (route.firstChild) route = route.firstChild;
    if (route.routeConfig?.path === '**') unknown.push(address);
  }
  expect(unknown).toEqual([]);
});
