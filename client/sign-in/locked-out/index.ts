export { LockedOutComponent } from './locked-out';
