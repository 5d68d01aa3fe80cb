import type { OutputEmitterRef, Type } from '@angular/core';
import { DestroyRef, inject, Service } from '@angular/core';
import { injectLate } from '../../core/lifecycle/inject-late';
import { loadLate } from '../../core/lifecycle/load-late';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import type { DialogBase } from '../../kit/dialogs/dialog-base';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { MergeFieldsEditRequest, MergeFieldsEditResult } from './merge-field-item';

/** An editor of one field: it takes the input `request`. */
export interface FieldEditor {
  component: Type<{ onSubmit: OutputEmitterRef<MergeFieldsEditResult>; onCancel: OutputEmitterRef<void> }>;
  /** In pixels; the height is the greatest. */
  width: number;
  height: number;
}

/** A dialog that is opened with a `MergeFieldsEditRequest` and answers a `MergeFieldsEditResult`. */
export interface FieldDialog {
  component: Type<DialogBase>;
  modalId: string;
}

/** Opens the editors of a composer's merge fields. A host with other editors provides a subclass. */
@Service({ autoProvided: false })
export class MergeFieldsEditService {
  private readonly bus = inject(ComposeMessageService, { optional: true });
  private readonly dialogService = inject(DialogService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly fieldPopupService = injectLate(
    async () => (await import('./editors/field-popup-service')).FieldPopupService,
  );
  private opened?: AbortController;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.close());
  }

  async getFieldEditComponent(): Promise<FieldEditor> {
    const { VlmMergeFieldEditor: component } = await loadLate(() => import('./editors/vlm-merge-field-editor'));
    return { component, width: 350, height: 250 };
  }

  async getFieldEditDialog(): Promise<FieldDialog> {
    const { MergeFieldEditorDialogComponent: component } = await loadLate(
      () => import('./editors/merge-field-editor-dialog'),
    );
    return { component, modalId: component.modalIdentifier };
  }

  /** None where fields are edited one by one. */
  async getFieldsEditDialog(): Promise<FieldDialog | undefined> {
    const { MergeFieldsEditorDialogComponent: component } = await loadLate(
      () => import('./editors/merge-fields-editor-dialog'),
    );
    return { component, modalId: component.modalIdentifier };
  }

  /** Asks for the values that the message lacks: whoever refuses it for them opens the editor. */
  async editMergeFields(): Promise<void> {
    await this.bus?.messageCheckValidation({ source: 'submit' });
  }

  /** Shows the editor of one field beside its chip or, without a chip, a dialog for all fields. */
  async edit(request: MergeFieldsEditRequest, chip?: HTMLElement): Promise<MergeFieldsEditResult | undefined> {
    this.close();
    const { signal } = (this.opened = new AbortController());
    if (chip && !this.screenUtilService.isMobile()) {
      const [editor, fieldPopupService] = await Promise.all([this.getFieldEditComponent(), this.fieldPopupService()]);
      return signal.aborted ? undefined : fieldPopupService.show(chip, editor, request, signal);
    }
    const dialog = (!chip && (await this.getFieldsEditDialog())) || (await this.getFieldEditDialog());
    return signal.aborted ? undefined : this.showDialog(dialog, request, signal);
  }

  /** Closes the editor: its answer would come too late, or be taken for somebody else's. */
  close(): void {
    this.opened?.abort();
  }

  private async showDialog(
    { component, modalId }: FieldDialog,
    request: MergeFieldsEditRequest,
    signal: AbortSignal,
  ): Promise<MergeFieldsEditResult | undefined> {
    const close = () => this.dialogService.closeDialogIfOpen(modalId);
    signal.addEventListener('abort', close);
    const { result } = await this.dialogService.showDialog<MergeFieldsEditRequest, MergeFieldsEditResult>(
      component,
      modalId,
      request,
    );
    // From now on it may be another composer's.
    signal.removeEventListener('abort', close);
    return result;
  }
}
