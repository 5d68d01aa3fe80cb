import { inject } from '@angular/core';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { SmsChatSettings } from '../sms-chat-settings';

/** Tells why the current dashboard's settings cannot be published yet, if anything is against it. */
export function publishCheck(): (settings: SmsChatSettings) => string | undefined {
  const permissionsService = inject(PermissionsService);
  return ({ enableMessageRouting, messageRoutingFieldName }) => {
    if (!permissionsService.isManagerOf()) return 'Only managers can publish these settings.';
    const isUnnamed = enableMessageRouting && !messageRoutingFieldName;
    return isUnnamed ? 'Message Routing needs a field name. Please enter one or switch it off.' : undefined;
  };
}
