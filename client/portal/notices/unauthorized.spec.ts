import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UnauthorizedComponent } from './unauthorized';

it('goes back to the refused page when another dashboard becomes current, and not before', async () => {
  const location$ = new BehaviorSubject({ id: 1 });
  const back = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: PermissionsService, useValue: { subscribeLocationChanged: subscriberOf(location$) } },
      { provide: Location, useValue: { back } },
    ],
  });
  await TestBed.createComponent(UnauthorizedComponent).whenStable();
  expect(back).not.toHaveBeenCalled();
  location$.next({ id: 2 });
  expect(back).toHaveBeenCalledOnce();
});
