import { computed, inject, Service } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Who may change the current dashboard's templates, and the dialog for their folders. */
@Service()
export class TemplateFoldersService {
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);

  readonly canManage = computed(() => this.permissionsService.isManagerOf());

  /** Answers whether the folders may have changed. */
  async manageFolders(): Promise<boolean> {
    if (!this.canManage()) return false;
    const load = async () => (await import('./template-folders-editor')).TemplateFoldersEditorComponent;
    return (await this.dialogService.ask(load)) ?? false;
  }
}
