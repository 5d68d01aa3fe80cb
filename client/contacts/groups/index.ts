// By itself, since the queue needs the rest of the feature and would load these with its first page.
export { GROUP_EDIT_SERVICE, GroupEditService } from './group-edit-service';
export { GroupsService } from './groups-service';
