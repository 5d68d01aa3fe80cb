import type { SmsChatIncludedDashboard, SmsChatSettings } from '../sms-chat-settings';

/** The widget's script reads the same names. */
export interface SmsChatSettingsDto extends Omit<SmsChatSettings, 'includedDashboards'> {
  includedDashboards: Omit<SmsChatIncludedDashboard, 'dashboard'>[];
}
