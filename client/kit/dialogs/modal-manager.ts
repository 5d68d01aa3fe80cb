import type { ComponentRef, ViewContainerRef } from '@angular/core';
import { DestroyRef, inject, Injector, Service } from '@angular/core';
import type { ModalSetup } from './modal';
import { Modal, MODAL_SETUP } from './modal';
import { keepPressesTogether } from './keep-presses-together';

/** The dialogs on the page, one above the other, each under its identifier. */
@Service()
export class ModalManager {
  private readonly modals: ComponentRef<Modal>[] = [];

  constructor() {
    // The window hears the key last: whoever has used it up before marks it as handled.
    const onKeydown = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.repeat || event.defaultPrevented) return;
      const top = this.findTop();
      if (top?.options.escapable) void top.leave();
    };
    const onFocus = (event: FocusEvent) => this.findTop()?.keepFocus(event.target as Element);
    window.addEventListener('keydown', onKeydown);
    window.addEventListener('focusin', onFocus);
    const stopKeeping = keepPressesTogether();
    inject(DestroyRef).onDestroy(() => {
      stopKeeping();
      window.removeEventListener('keydown', onKeydown);
      window.removeEventListener('focusin', onFocus);
    });
  }

  create(host: ViewContainerRef, setup: ModalSetup): Modal {
    const injector = Injector.create({
      parent: host.injector,
      providers: [{ provide: MODAL_SETUP, useValue: setup }],
    });
    const modal = host.createComponent(Modal, { injector });
    this.modals.push(modal);
    return modal.instance;
  }

  /** The dialogs on the screen, the top one last; one that is closing counts until it has closed. */
  opened(): Modal[] {
    return this.modals.map(({ instance }) => instance);
  }

  get(id: string): Modal | undefined {
    return this.opened().find((modal) => modal.id === id);
  }

  remove(modal: Modal): void {
    const index = this.opened().indexOf(modal);
    if (index >= 0) this.modals.splice(index, 1)[0]?.destroy();
  }

  /** Those that are not closing yet, the top one first. */
  open(): Modal[] {
    const opened = this.opened().reverse();
    return opened.filter((modal) => modal.isOpen());
  }

  findTop(): Modal | undefined {
    return this.open()[0];
  }

  findAbove(modal: Modal): Modal | undefined {
    const opened = this.opened();
    return opened.slice(opened.indexOf(modal) + 1).find((above) => above.isOpen());
  }
}
