import { inject, Service } from '@angular/core';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { AutoresponderItem } from './autoresponder';

/** Keeps the new autoresponse that a user has left unfinished, until the client is closed. */
@Service()
export class AutoresponderService {
  private readonly permissionsService = inject(PermissionsService);
  private draft?: { userId?: number; item: AutoresponderItem };

  /** None when it is another user's. */
  getDraft(): AutoresponderItem | undefined {
    return this.draft?.userId === this.permissionsService.userId ? this.draft?.item : undefined;
  }

  setDraft(item: AutoresponderItem): void {
    this.draft = { userId: this.permissionsService.userId, item };
  }

  clearDraft(): void {
    this.draft = undefined;
  }
}
