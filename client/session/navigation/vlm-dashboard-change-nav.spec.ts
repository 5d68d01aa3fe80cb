import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TestSession } from '../../testing/test-session';
import { VlmDashboardChangeNav } from './vlm-dashboard-change-nav';

@Component({
  selector: 'vlm-test-page',
  imports: [VlmDashboardChangeNav],
  template: `<div vlmDashboardChangeNav="p2pCampaigns"></div>`,
})
class TestPage {}

it('leaves for the list when another dashboard becomes current, not when the page opens', async () => {
  const session = new TestSession();
  TestBed.configureTestingModule({ providers: session.providers });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/app/p2p-campaign/7');
  const fixture = TestBed.createComponent(TestPage);
  const addressAfter = async (id: number) => {
    session.show({ id });
    await fixture.whenStable();
    return router.url;
  };
  expect(await addressAfter(1)).toBe('/app/p2p-campaign/7');
  expect(await addressAfter(2)).toBe('/app/p2p-campaigns');

  await router.navigateByUrl('/app/contacts');
  fixture.destroy();
  expect(await addressAfter(3)).toBe('/app/contacts');
});
