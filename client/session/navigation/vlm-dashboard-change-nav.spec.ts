import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PermissionsService } from '../permissions/permissions-service';
import { VlmDashboardChangeNav } from './vlm-dashboard-change-nav';

@Component({
  selector: 'vlm-test-page',
  imports: [VlmDashboardChangeNav],
  template: `<div vlmDashboardChangeNav="p2pCampaigns"></div>`,
})
class TestPage {}

it('leaves for the list when another dashboard becomes current, not when the page opens', async () => {
  const location$ = new BehaviorSubject({ id: 1 });
  const subscribeLocationChanged = (callback: (location: { id: number }) => void) => location$.subscribe(callback);
  const navigateToP2pCampigns = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: PermissionsService, useValue: { subscribeLocationChanged } },
      { provide: NavigationService, useValue: { navigateToP2pCampigns } },
    ],
  });
  const fixture = TestBed.createComponent(TestPage);
  await fixture.whenStable();
  location$.next({ id: 1 });
  expect(navigateToP2pCampigns).not.toHaveBeenCalled();
  location$.next({ id: 2 });
  expect(navigateToP2pCampigns).toHaveBeenCalledOnce();
  fixture.destroy();
  location$.next({ id: 3 });
  expect(navigateToP2pCampigns).toHaveBeenCalledOnce();
});
