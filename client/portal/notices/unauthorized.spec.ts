import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { TestSession } from '../../testing/test-session';
import { UnauthorizedComponent } from './unauthorized';

it('goes back to the refused page when another dashboard becomes current, and not before', async () => {
  const session = new TestSession();
  const back = vi.fn();
  TestBed.configureTestingModule({
    providers: [session.providers, { provide: Location, useValue: { back } }],
  });
  await TestBed.createComponent(UnauthorizedComponent).whenStable();
  expect(back).not.toHaveBeenCalled();
  session.show({ id: 2 });
  expect(back).toHaveBeenCalledOnce();
});
