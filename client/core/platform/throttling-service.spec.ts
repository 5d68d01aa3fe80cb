import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ThrottlingService } from './throttling-service';

describe('ThrottlingService', () => {
  it('tells later changes only, also where the browser has its own names or states for them', () => {
    const document = Object.assign(new EventTarget(), { webkitHidden: true, webkitVisibilityState: 'asleep' });
    TestBed.configureTestingModule({ providers: [{ provide: DOCUMENT, useValue: document }] });
    const service = TestBed.inject(ThrottlingService);
    const changeTo = (webkitHidden: boolean, webkitVisibilityState: string) => {
      Object.assign(document, { webkitHidden, webkitVisibilityState });
      document.dispatchEvent(new Event('webkitvisibilitychange'));
    };
    changeTo(true, 'asleep');
    const heard: string[] = [];
    service.subscribeToModeChange((state) => heard.push(state));
    changeTo(false, 'visible');
    changeTo(true, 'asleep');
    expect(heard).toEqual(['visible', 'hidden']);
  });
});
