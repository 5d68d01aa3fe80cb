export { VlmEmailUs } from './support/vlm-email-us';
export { VlmSupportComposeMessageDialog } from './support/vlm-support-compose-message-dialog';
export { VlmTextUsDialog } from './support/vlm-text-us-dialog';
