import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { LookupUser } from '../../business/lookups/lookup-records';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { VlmDashboardsSelector } from '../../session/pickers/vlm-dashboards-selector';
import { VlmMdContactsInput } from '../../session/pickers/vlm-md-contacts-input';
import { VlmMdUsersInput } from '../../session/pickers/vlm-md-users-input';
import type { PhoneSelection } from '../../session/pickers/vlm-phone-selector';
import { VlmPhoneSelector } from '../../session/pickers/vlm-phone-selector';
import { VlmUserSelector } from '../../session/pickers/vlm-user-selector';
import { Sample } from '../sample';

const names = ['Ada Brandt', 'Max Rivera', 'Cleo Park', 'Eve Lindqvist', 'Mia Haddad', 'Gus Mbeki', 'Lou Varga'];
const contacts = ['Dana Okafor', 'Luis Prado', 'Aiko Watanabe', 'Sam Bell', 'Grace Mbeki', 'Tom Nilsen'].map(
  (friendlyName, index) => ({
    friendlyName,
    phoneNumber: `20255501${30 + index}`,
    displayPhoneNumber: `202-555-01${30 + index}`,
  }),
);
const dashboards = ['Harbor Dental North', 'Harbor Dental South', 'Harbor Kids'].map((description, index) => ({
  id: index + 1,
  description,
  phoneNumber: `202555014${index}`,
  formattedPhoneNumber: `202-555-014${index}`,
}));
const wait = () => new Promise((resolve) => setTimeout(resolve, 600));

/** Answers as the server would, after a moment. */
const lookups = {
  getUsersList: () =>
    wait().then(() => names.map((fullName, id) => ({ id, fullName, userSearch: `${fullName} ${id}` }))),
  getCsrNames: () => wait().then(() => names),
  getContactsLookup: (_dashboardId: LocationId, text: string) =>
    wait().then(() =>
      contacts.filter((contact) =>
        Object.values(contact).some((field) => field.toLowerCase().includes(text.toLowerCase())),
      ),
    ),
};

@Component({
  selector: 'vlm-showcase-people-pickers',
  imports: [
    FormsModule,
    Sample,
    VlmDashboardsSelector,
    VlmMdContactsInput,
    VlmMdUsersInput,
    VlmPhoneSelector,
    VlmUserSelector,
  ],
  providers: [
    { provide: LookupApiService, useValue: lookups },
    {
      provide: PermissionsService,
      useValue: { currentLocationId: dashboards[0].id, permissions: { phoneNumbers: dashboards } },
    },
  ],
  template: `
    <vlm-sample name="vlm-user-selector">
      <vlm-user-selector [(ngModel)]="user" />
      <vlm-user-selector isError [ngModel]="null" />
    </vlm-sample>
    <vlm-sample name="vlm-md-users-input, vlm-md-contacts-input">
      <vlm-md-users-input label="User" [(ngModel)]="userName" />
      <vlm-md-contacts-input label="Contact name" mode="name" [(ngModel)]="contactName" />
      <vlm-md-contacts-input label="Phone number" mode="phone" required [(ngModel)]="phoneNumber" />
      <span>Reported: {{ [user()?.fullName, userName(), contactName(), phoneNumber()].join(' | ') }}</span>
    </vlm-sample>
    <vlm-sample name="vlm-phone-selector">
      <vlm-phone-selector placeholder="Name or number" [locationId]="1" (selectPhone)="recipient.set($event)" />
      <vlm-phone-selector [locationId]="1" [selectedContact]="contact" />
      <vlm-phone-selector isError placeholder="Name or number" [locationId]="1" />
      <vlm-phone-selector disabled [locationId]="1" [selectedContact]="contact" />
      <vlm-phone-selector
        doNotCheckPhone
        placeholder="Search a name or number"
        [locationId]="1"
        (selectPhone)="recipient.set($event)"
      />
      <vlm-phone-selector addButton placeholder="Add a name or number" (selectPhone)="recipient.set($event)" />
      <span>Reported: {{ recipient()?.phoneNumber }} {{ recipient()?.contact?.friendlyName }}</span>
    </vlm-sample>
    <vlm-sample name="vlm-dashboards-selector">
      <vlm-dashboards-selector [(ngModel)]="dashboardIds" />
      <vlm-dashboards-selector currentDashboardRequred [(ngModel)]="dashboardIds" />
      <span>Reported: {{ dashboardIds().join(', ') }}</span>
    </vlm-sample>
  `,
  styles: `
    vlm-user-selector,
    vlm-md-users-input,
    vlm-md-contacts-input,
    vlm-phone-selector {
      width: 320px;
      max-width: 100%;
      align-self: flex-start;
    }

    vlm-dashboards-selector {
      width: 400px;
      max-width: 100%;
    }
  `,
})
export class PeoplePickers {
  protected readonly user = signal<LookupUser | null>(null);
  protected readonly userName = signal('');
  protected readonly contactName = signal('');
  protected readonly phoneNumber = signal('');
  protected readonly contact = contacts[0];
  protected readonly recipient = signal<PhoneSelection | undefined>(undefined);
  protected readonly dashboardIds = signal([2]);
}
