import { Service } from '@angular/core';
import type { ActivatedRouteSnapshot, DetachedRouteHandle } from '@angular/router';
import { BaseRouteReuseStrategy, destroyDetachedRouteHandle } from '@angular/router';
import { nextPaint } from '../core/lifecycle/next-paint';
import { pages } from '../core/navigation/pages';

/** Takes the queue apart only when the next page is on the screen, so that nobody waits for it there. */
@Service()
export class LateQueueRemoval extends BaseRouteReuseStrategy {
  override shouldDetach({ parent }: ActivatedRouteSnapshot): boolean {
    // The composer beside the list gives its conversation up before the next page takes it.
    return parent?.routeConfig?.path === pages.queue.path && !document.querySelector('vlm-thread-body');
  }

  override store(_route: ActivatedRouteSnapshot, queue: DetachedRouteHandle): void {
    void nextPaint().then(() => destroyDetachedRouteHandle(queue));
  }
}
