export type { ContactEditRequest } from './contact-edit-request';
export { CONTACT_SERVICE, ContactService } from './contact-service';
export { VlmContactEditDialog } from './vlm-contact-edit-dialog';
export { VlmContactPanel } from './vlm-contact-panel';
