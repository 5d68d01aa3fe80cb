import { HasChangesService } from './has-changes-service';

describe('HasChangesService', () => {
  it('asks the editing screen, and only when there are changes', async () => {
    const service = new HasChangesService();
    const asked = vi.fn(() => service.notifyCanMoveChanges(false));
    service.subscribeNeedMove(asked);
    expect(await service.canMove()).toBe(true);
    expect(asked).not.toHaveBeenCalled();
    service.notifyChanges();
    expect(await service.canMove()).toBe(false);
  });

  it('never waits for a screen that has gone, before or after it was asked', async () => {
    const service = new HasChangesService();
    service.notifyChanges();
    expect(await service.canMove()).toBe(true);

    service.notifyChanges();
    const screen = service.subscribeNeedMove(() => undefined);
    const answer = service.canMove();
    screen.unsubscribe();
    expect(await answer).toBe(true);
  });
});
