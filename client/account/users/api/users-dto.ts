/**
 * A dashboard's user as the server sends it, with the role as a bare id.
 */
export interface LocationUserDto {
  id: number;
  firstName: string;
  lastName: string;
  userName: string;
  roleId: number;
}

export type EditUserRequest = Omit<LocationUserDto, 'id'>;
