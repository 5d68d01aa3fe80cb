/** Somebody who signs in. */
export interface User {
  id: number;
  userName: string;
  firstName: string;
  lastName: string;
}
