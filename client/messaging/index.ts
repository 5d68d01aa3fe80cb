export type {
  ComposeMessageRequest,
  ForwardMessageData,
  RedactMessageData,
  ReplyMessageData,
} from './message-requests';
export { MessagingService } from './messaging-service';
export type { TaggableMessage } from './tags/taggable-message';
export { VlmMessageTagMenu } from './tags/vlm-message-tag-menu';
export { VlmComposeMessageDialog } from './vlm-compose-message-dialog';
export { VlmRedactMessageDialog } from './vlm-redact-message-dialog';
