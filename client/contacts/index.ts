export { ContactService } from './contact-service';
export { VlmContactEdit } from './edit-dialog/vlm-contact-edit';
export { VlmContactEditDialog } from './vlm-contact-edit-dialog';
