export { ContactService } from './contact-service';
export { VlmContactEditDialog } from './vlm-contact-edit-dialog';
