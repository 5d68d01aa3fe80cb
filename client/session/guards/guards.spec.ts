import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Route } from '@angular/router';
import { provideRouter, Router } from '@angular/router';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { PermissionsService } from '../permissions/permissions-service';
import { AccessGuard } from './access-guard';
import { PhonesWizard } from './phones-wizard';
import { PhonesWizardGuard } from './phones-wizard-guard';
import { UnsavedChangesGuard } from './unsaved-changes-guard';

@Component({ selector: 'vlm-test-page', template: '' })
class TestPage {}

const store = {
  checkAccountLocked: vi.fn(),
  checkPermission: vi.fn(),
  getPermissionsOrNotLoggedAsync: vi.fn(async (): Promise<object | undefined> => ({})),
  getPermissionsAsync: vi.fn(),
};
const wizard = { checkPhonesWizard: vi.fn() };

function routerWith(...routes: Route[]): Router {
  TestBed.configureTestingModule({
    providers: [
      provideRouter(routes.map((route) => ({ component: TestPage, ...route }))),
      { provide: PermissionsService, useValue: store },
      { provide: PhonesWizard, useValue: wizard },
    ],
  });
  return TestBed.inject(Router);
}

describe('AccessGuard', () => {
  it.each([
    // A locked account is told so before its role counts.
    { data: { accessRole: 'Manager' }, isFree: false, hasRole: true, opens: false, askedRole: undefined },
    { data: { accessRole: 'Manager' }, isFree: true, hasRole: false, opens: false, askedRole: 'Manager' },
    { data: { accessRole: 'Manager' }, isFree: true, hasRole: true, opens: true, askedRole: 'Manager' },
    { data: { accessRole: 'Admin', allowLocked: true }, isFree: false, hasRole: true, opens: true, askedRole: 'Admin' },
    { data: { allowLocked: true }, isFree: false, hasRole: false, opens: true, askedRole: undefined },
    { data: { featureFlag: 'x' }, isFree: false, hasRole: true, opens: false, askedRole: undefined },
    { data: undefined, isFree: true, hasRole: false, opens: true, askedRole: undefined },
  ])('answers $opens for $data, free $isFree, role $hasRole', async ({ data, isFree, hasRole, opens, askedRole }) => {
    store.checkAccountLocked.mockResolvedValue(isFree);
    store.checkPermission.mockReset().mockResolvedValue(hasRole);
    const router = routerWith({ path: 'page', canActivate: [AccessGuard], ...(data && { data }) });
    expect(await router.navigateByUrl('/page')).toBe(opens);
    expect(store.checkPermission.mock.lastCall?.[0]).toBe(askedRole);
  });

  it('leaves no check behind that would send the next user away', async () => {
    store.getPermissionsOrNotLoggedAsync.mockResolvedValueOnce(undefined);
    store.checkPermission.mockReset();
    const router = routerWith({ path: 'page', canActivate: [AccessGuard], data: { accessRole: 'Manager' } });
    expect(await router.navigateByUrl('/page')).toBe(false);
    expect(store.checkPermission).not.toHaveBeenCalled();
  });
});

it('lets a number set-up route open unless the set-up says no', async () => {
  const router = routerWith({ path: 'page', canActivate: [PhonesWizardGuard] });
  wizard.checkPhonesWizard.mockResolvedValueOnce(false);
  expect(await router.navigateByUrl('/page')).toBe(false);
  wizard.checkPhonesWizard.mockResolvedValueOnce(undefined);
  expect(await router.navigateByUrl('/page')).toBe(true);
});

it('keeps a page with unsaved changes until its user lets go of them', async () => {
  const router = routerWith({ path: 'edit', canDeactivate: [UnsavedChangesGuard] }, { path: 'list' });
  const changes = TestBed.inject(HasChangesService);
  await router.navigateByUrl('/edit');
  changes.notifyChanges();
  let canMove = false;
  changes.subscribeNeedMove(() => changes.notifyCanMoveChanges(canMove));
  expect(await router.navigateByUrl('/list')).toBe(false);
  canMove = true;
  expect(await router.navigateByUrl('/list')).toBe(true);
  expect(changes.hasChanges).toBe(false);
});
