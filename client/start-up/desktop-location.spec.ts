import { BrowserPlatformLocation, LocationStrategy, PlatformLocation } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { DesktopLocation } from './desktop-location';

@Component({ selector: 'vlm-test-page', template: '' })
class TestPage {}

const before = location.href;
const base = document.createElement('base');

afterEach(() => {
  base.remove();
  history.replaceState(null, '', before);
});

it('keeps the file in the address, so that a reload on any page finds it', async () => {
  history.replaceState(null, '', '/program/index-el.html');
  base.href = './';
  document.head.prepend(base);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: 'app/queue', component: TestPage }]),
      { provide: PlatformLocation, useClass: BrowserPlatformLocation },
      { provide: LocationStrategy, useClass: DesktopLocation },
    ],
  });
  await TestBed.inject(Router).navigateByUrl('/app/queue?sort=1');
  expect(location.pathname + location.hash).toBe('/program/index-el.html#/app/queue?sort=1');
});
