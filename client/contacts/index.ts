export type { ContactEditRequest } from './contact-edit-request';
export { CONTACT_SERVICE, ContactService } from './contact-service';
export { GROUP_EDIT_SERVICE, GroupEditService } from './groups/group-edit-service';
export { GroupsService } from './groups/groups-service';
export { VlmContactEditDialog } from './vlm-contact-edit-dialog';
export { VlmContactPanel } from './vlm-contact-panel';
