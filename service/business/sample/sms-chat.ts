import type { StoredSmsChat } from '../records.ts';

/** What a dashboard's chat window is like until somebody sets it up. */
export const newSmsChat = (locationId: number, description: string): StoredSmsChat => ({
  id: `chat-${locationId}`,
  enabled: false,
  headerText: 'Text us',
  introText: '',
  formTextColor: '#ffffff',
  formBackgroundColor: '#00596b',
  showChatPrompt: true,
  chatPrompt: 'Have a question? Text us!',
  chatPromptDelay: 5,
  avatarImage: null,
  iconSize: 'medium',
  iconXOffset: 0,
  iconYOffset: 0,
  iconTextColor: '#ffffff',
  iconBackgroundColor: '#00596b',
  buttonText: '',
  buttonTextColor: '#ffffff',
  buttonBackgroundColor: '#00596b',
  customFields: [],
  enableMessageRouting: false,
  messageRoutingFieldName: 'Choose a location',
  includedDashboards: [{ id: locationId, line1: description.slice(0, 28), line2: '' }],
  prefillMessage: '',
  language: 'en',
  showOnDesktop: true,
  showOnMobile: true,
  excludedPages: [],
  googleAnalyticsKey: null,
  hubspotProjectId: null,
  hubspotFormId: null,
  isHubspotEnabled: false,
});

/** The chat of the practice's own website, whose visitors choose where their message goes. */
export const practiceChat = (locationId: number, description: string): StoredSmsChat => ({
  ...newSmsChat(locationId, description),
  enabled: true,
  headerText: 'Harbor Dental',
  customFields: [{ fieldName: 'Insurance', isRequired: false }],
  enableMessageRouting: true,
  includedDashboards: [
    { id: 101, line1: 'Harbor Dental North', line2: '12 Mill Road' },
    { id: 102, line1: 'Harbor Dental South', line2: '4 Quay Street' },
  ],
  excludedPages: [{ page: 'https://harbordental.example/jobs' }],
});
