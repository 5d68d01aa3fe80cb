/*
 * Gives the sentence to show when routing is on without a field name; with routing off, a missing
 * name is no obstacle.
 */
import type { SmsChatSettings } from '../sms-chat-settings';

/** Why the settings cannot be published yet. */
export function publishRefusal({ enableMessageRouting, messageRoutingFieldName }: SmsChatSettings): string | undefined {
  const isUnnamed = enableMessageRouting && !messageRoutingFieldName;
  return isUnnamed ? 'Message Routing needs a field name. Please enter one or switch it off.' : undefined;
}
