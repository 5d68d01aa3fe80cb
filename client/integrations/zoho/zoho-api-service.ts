import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { ZohoIntegration, ZohoWorkflowKey } from './zoho-dto';

const paths = {
  integration: 'integrations/zoho/integration',
  workflowKey: 'integrations/zoho/workflow-key',
  calendar: 'integrations/zoho/integrationCalendar',
  all: 'integrations/zoho/enable-for-all',
};

@Service()
export class ZohoApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<ZohoIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  registerIntegration(): Promise<string> {
    return this.authApiService.postForText(paths.integration);
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  /** Takes the whole connection and stores the texts about appointments. */
  updateCalendar(integration: ZohoIntegration): Promise<unknown> {
    return this.authApiService.put(paths.calendar, integration);
  }

  /** Answers with an action that has its keys and nothing else. */
  createWorkflowKey(): Promise<ZohoWorkflowKey> {
    return this.authApiService.post(paths.workflowKey);
  }

  updateWorkflowKey(key: ZohoWorkflowKey): Promise<ZohoWorkflowKey> {
    return this.authApiService.put(paths.workflowKey, key);
  }

  /** The old primary key no longer works then, so it may stand in the address. */
  generateNewPrimaryKeyForWorkflow(primaryKey: string): Promise<ZohoWorkflowKey> {
    return this.authApiService.put(`${paths.workflowKey}/${encodeURIComponent(primaryKey)}`);
  }

  enableForAllLocations(isEnabledForAllLocations: boolean): Promise<unknown> {
    return this.authApiService.put(paths.all, undefined, { isEnabledForAllLocations });
  }

  updateLocation(locationId: LocationId, isActive: boolean): Promise<unknown> {
    return this.authApiService.put(paths.all, undefined, { locationId, isActive });
  }
}
