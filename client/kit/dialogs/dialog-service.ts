import type { Type, ViewContainerRef } from '@angular/core';
import { computed, inject, Service, signal } from '@angular/core';
import type { Subscription } from 'rxjs';
import { firstValueFrom, Subject } from 'rxjs';
import { loadLate } from '../../core/lifecycle/load-late';
import { HistoryService } from '../../core/navigation/history-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { DialogBase } from './dialog-base';
import type { DialogClass, DialogEvent, DialogOptions, DialogRecord } from './dialog-records';
import { DialogPages } from './dialog-pages';
import type { Modal, ModalContent } from './modal';
import { ModalManager } from './modal-manager';
import { VlmNotificationService } from './toasts/vlm-notification-service';

const defaults: DialogOptions = {
  size: 'm',
  customClass: '',
  closable: false,
  escapable: true,
  dismissable: true,
  backdrop: true,
  refocus: true,
  hideDelay: 500,
  backButtonIndex: 10,
  options: {},
};

type Options = Partial<DialogOptions>;

/** A dialog that takes no data can be asked without any. */
type DataAndOptions<D> = undefined extends D ? [data?: D, options?: Options] : [data: D, options?: Options];

/** Functions that load a class are arrow functions, which have no prototype. */
const isClass = <C extends DialogClass>(dialog: C | (() => Promise<C>)): dialog is C => 'prototype' in dialog;

/** A dialog that stands in a screen's template. */
interface DeclaredDialog {
  content: ModalContent;
  hideDelay: number;
}

/** Opens every dialog of the system, and settles with its answer as soon as it begins to close. */
@Service()
export class DialogService {
  private readonly historyService = inject(HistoryService);
  private readonly modals = inject(ModalManager);
  private readonly pages = inject(DialogPages);
  private readonly platformService = inject(PlatformService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly event$ = new Subject<DialogEvent>();
  private readonly declared = new Map<string, DeclaredDialog>();
  private readonly shownBefore = new Set<string>();
  private readonly ids = new Map<unknown, string>();
  private host?: ViewContainerRef;
  private readonly loads = signal(0);
  /** The user waits for a dialog whose code is still on its way. */
  readonly isLoading = computed(() => this.loads() > 0);

  /**
   * Shows a dialog and gives its answer, or nothing when it was dismissed. The dialog is its class, or a function that
   * loads the class: `ask(async () => (await import('./tag-edit-dialog')).TagEditDialog, { tag }, { size: 'l' })`.
   */
  async ask<D, R>(
    dialog: DialogClass<D, R> | (() => Promise<DialogClass<D, R>>),
    ...[data, options]: DataAndOptions<D>
  ): Promise<R | undefined> {
    const page = this.pages.current;
    const below = this.modals.findTop();
    const component = isClass(dialog) ? dialog : await this.load(dialog);
    const cover = this.modals.findCover();
    if (cover) await firstValueFrom(cover.closeFinished$);
    // Nobody asked for it on another page, nor whether to leave a dialog that has closed meanwhile.
    const isLate = (page && page !== this.pages.current) || (below?.isAsking && !below.isOpen());
    if (!component || isLate) return undefined;
    return (await this.showDialog<D, R>(component, this.idOf(component), data, options)).result;
  }

  /** Shows a component as a dialog. While its identifier is open already, a second caller gets no result. */
  async showDialog<D = unknown, R = unknown>(
    component: Type<DialogBase>,
    id: string,
    data?: D,
    options?: Options,
  ): Promise<DialogRecord<D, R>> {
    const merged = { ...defaults, ...options };
    const onOpen = () => this.event$.next({ id, isOpen: true, name: 'onOpen', options: merged.options });
    return this.open<D, R>(id, component, data as D, merged, () => setTimeout(onOpen, 10));
  }

  /** Shows a dialog that a screen declares with `vlm-dialog`. */
  async openDialog<D = unknown, R = unknown>(id: string, data?: D, options?: Options): Promise<DialogRecord<D, R>> {
    const dialog = this.declared.get(id);
    if (!dialog) throw new Error(`No dialog is declared as "${id}".`);
    const { content, hideDelay } = dialog;
    const merged = { ...defaults, ...options, hideDelay };
    return this.open<D, R>(id, content, data as D, merged, () => this.event$.next({ id, isOpen: true }));
  }

  /** The record of an open dialog; a declared one has none while it is closed. */
  getData<D = unknown, R = unknown>(id: string): DialogRecord<D, R> | undefined {
    if (this.declared.has(id) && !this.modals.get(id)) return undefined;
    return this.getModal(id).record as DialogRecord<D, R>;
  }

  getModal(id: string): Modal {
    const modal = this.modals.get(id);
    if (!modal) throw new Error(`No dialog is known as "${id}".`);
    return modal;
  }

  getModalSafe(id: string): Modal | undefined {
    return this.modals.get(id);
  }

  closeDialog(id: string): void {
    // The user may have closed the dialog while its request ran; that must not make the request look failed.
    if (this.declared.has(id) || this.shownBefore.has(id)) this.closeDialogIfOpen(id);
    else this.getModal(id).close();
  }

  closeDialogIfOpen(id: string): void {
    this.modals.get(id)?.close();
  }

  /** All but what covers the window, which its owner closes. */
  closeAll(): void {
    const cover = this.modals.findCover();
    for (const modal of this.modals.open()) if (modal !== cover) modal.close();
  }

  isAnyDialogOpened(): boolean {
    return this.modals.opened().length > 0;
  }

  setDialogHost(host: ViewContainerRef): void {
    this.host = host;
  }

  subscribeDialogEvent(callback: (event: DialogEvent) => void): Subscription {
    return this.event$.subscribe(callback);
  }

  /** Makes a dialog known to `openDialog` until the returned function is called. */
  declareDialog(id: string, dialog: DeclaredDialog): () => void {
    this.declared.set(id, dialog);
    return () => {
      this.declared.delete(id);
      this.modals.get(id)?.close();
      this.modals.get(id)?.finish();
    };
  }

  private idOf(component: DialogClass): string {
    const id = component.modalIdentifier ?? this.ids.get(component) ?? `vlm-dialog-${this.ids.size}`;
    this.ids.set(component, id);
    return id;
  }

  private async load<C>(dialog: () => Promise<C>): Promise<C | undefined> {
    this.loads.update((count) => count + 1);
    try {
      return await loadLate(dialog);
    } catch {
      this.vlmNotificationService.showError('This could not be opened. Please check your connection and try again.');
      return undefined;
    } finally {
      this.loads.update((count) => count - 1);
    }
  }

  private open<D, R>(
    id: string,
    content: ModalContent,
    data: D,
    options: DialogOptions,
    announce: () => void,
  ): Promise<DialogRecord<D, R>> {
    if (!this.host) throw new Error('No dialog host has been set.');
    const record: DialogRecord<D, R> = { data };
    const shown = this.modals.get(id);
    if (shown?.isOpen()) return Promise.resolve(record);
    shown?.finish();

    this.historyService.addStep();
    const modal = this.modals.create(this.host, { id, record, options, page: this.pages.current });
    const backButtonIndex = this.platformService.getBackButtonIndex();
    const closed = new Promise<DialogRecord<D, R>>((resolve) => {
      // What was confirmed is done at once: only the picture takes its time to go.
      modal.closeStarted$.subscribe(() => {
        // What it held has been saved, so that nothing is left to ask.
        if (modal.isAsking) this.modals.findAbove(modal)?.close();
        // It went to the page with a click beside the dialog.
        if (document.activeElement) this.modals.findTop()?.keepFocus(document.activeElement);
        this.event$.next({ id, isOpen: false, name: 'onAnyCloseEvent' });
        this.platformService.setBackButtonIndex(backButtonIndex);
        this.shownBefore.add(id);
        resolve(record);
      });
      modal.closeFinished$.subscribe(() => {
        this.event$.next({ id, isOpen: false });
        this.modals.remove(modal);
      });
    });
    this.platformService.setBackButtonIndex(options.backButtonIndex);
    try {
      modal.open(content);
    } catch (error) {
      modal.close();
      modal.finish();
      throw error;
    }
    announce();
    return closed;
  }
}
