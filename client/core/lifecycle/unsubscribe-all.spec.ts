import type { OnDestroy } from '@angular/core';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { unsubscribeAll } from './unsubscribe-all';

it('releases every subscription after the own close step, also of a subclass', () => {
  const steps: string[] = [];
  const subscription = (name: string) => ({ unsubscribe: () => steps.push(name) });

  @Component({ selector: 'vlm-base', template: '' })
  class Base {
    readonly subscriptions = unsubscribeAll();
    constructor() {
      this.subscriptions['state'] = subscription('state');
      this.subscriptions['none'] = undefined;
      this.subscriptions['navigation'] = subscription('navigation');
    }
  }
  @Component({ selector: 'vlm-sub', template: '' })
  class Sub extends Base implements OnDestroy {
    ngOnDestroy(): void {
      steps.push('own step');
    }
  }

  const fixture = TestBed.createComponent(Sub);
  const { subscriptions } = fixture.componentInstance;
  fixture.destroy();
  expect(steps).toEqual(['own step', 'state', 'navigation']);
  expect(subscriptions).toEqual({});
});
