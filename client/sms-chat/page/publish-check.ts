import type { SmsChatSettings } from '../sms-chat-settings';

/** Tells why the settings cannot be published yet, if anything is against it. */
export function findRefusal({ enableMessageRouting, messageRoutingFieldName }: SmsChatSettings): string | undefined {
  const isUnnamed = enableMessageRouting && !messageRoutingFieldName;
  return isUnnamed ? 'Message Routing needs a field name. Please enter one or switch it off.' : undefined;
}
