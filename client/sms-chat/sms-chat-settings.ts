import type { Location } from '../session/permissions/permissions';

export type SmsChatIconSize = 'small' | 'medium' | 'large';

/** An input of the business's own in the visitor's form. */
export interface SmsChatCustomField {
  fieldName: string;
  isRequired: boolean;
}

/** A dashboard that visitors can send their message to. */
export interface SmsChatIncludedDashboard {
  id: LocationId;
  /** What visitors read: a public name, and more such as an address. */
  line1: string;
  line2: string;
  /** Attached by the client, for those that the user may open. */
  dashboard?: Location;
}

/** A page of the website on which the widget stays hidden. */
export interface SmsChatExcludedPage {
  page: string;
}

/** The fixed texts of the widget. */
export interface SmsChatTexts {
  defaultIntroText: string;
  textNamePlaceholder: string;
  mobilePhonePlaceholder: string;
  messagePlaceholder: string;
  complianceMessage: string;
  textUsButton: string;
  poweredByText: string;
}

export interface SmsChatTranslation extends SmsChatTexts {
  /** In lower case. */
  language: string;
}

/** All about the chat window that a dashboard offers on the business's website. Colours are "#" and hexadecimal digits. */
export interface SmsChatSettings {
  id: string;
  accountId: number;
  enabled: boolean;
  headerText: string;
  introText: string;
  formTextColor: string;
  formBackgroundColor: string;
  showChatPrompt: boolean;
  chatPrompt: string;
  /** In seconds. */
  chatPromptDelay: number | null;
  avatarImage: string | null;
  iconSize: SmsChatIconSize;
  /** As the website's styles need them; 0 stands for none. */
  iconXOffset: number;
  iconYOffset: number;
  iconTextColor: string;
  iconBackgroundColor: string;
  buttonText: string;
  buttonTextColor: string;
  buttonBackgroundColor: string;
  customFields: SmsChatCustomField[];
  enableMessageRouting: boolean;
  /** The label of the visitor's list of dashboards. */
  messageRoutingFieldName: string;
  includedDashboards: SmsChatIncludedDashboard[];
  prefillMessage: string;
  language: string;
  langTranslations: SmsChatTranslation[];
  showOnDesktop: boolean;
  showOnMobile: boolean;
  excludedPages: SmsChatExcludedPage[];
  googleAnalyticsKey: string | null;
  hubspotProjectId: string | null;
  hubspotFormId: string | null;
  isHubspotEnabled: boolean;
}
