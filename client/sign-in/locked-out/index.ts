// By itself, since the staff portal signs in with the rest and would load this page's services, too.
export { LockedOutComponent } from './locked-out';
