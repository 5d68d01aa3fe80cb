import { AsyncPipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import { ContactDetail } from '../../business/contacts/contact-detail';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmTagifyDirective } from '../../kit/inputs/tagify/vlm-tagify';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import { PopupStyles } from '../../kit/popups/popup-styles';
import { StyleLoader } from '../../kit/popups/style-loader';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import { composerProviders } from '../../composer/composer-providers';
import { VlmComposeSubmit } from '../../composer/fields/directives/vlm-compose-submit';
import { VlmMergeFieldCheck } from '../../composer/fields/directives/vlm-merge-field-check';
import { MergeFieldsService } from '../../composer/fields/merge-fields-service';
import { VlmLinksFieldsPipe } from '../../composer/fields/pipes/vlm-links-fields-pipe';
import { VlmMergeFieldsPipe } from '../../composer/fields/pipes/vlm-merge-fields-pipe';
import { VlmReviewFieldsPipe } from '../../composer/fields/pipes/vlm-review-fields-pipe';
import { UserMergeFieldsService } from '../../composer/fields/user-merge-fields-service';
import { VlmLinksFieldSelector } from '../../composer/fields/selectors/vlm-links-field-selector';
import { VlmMergeFieldsSelector } from '../../composer/fields/selectors/vlm-merge-fields-selector';
import { VlmReviewsFieldSelector } from '../../composer/fields/selectors/vlm-reviews-field-selector';
import { locationTag } from '../../composer/fields/location-tag';
import { VlmRequestLocation } from '../../composer/fields/vlm-request-location';
import { Sample } from '../sample';

const contacts = [
  { id: 1, displayName: 'Dana Okafor', firstName: 'Dana', lastName: 'Okafor', phoneNumber: '2025550131' },
  { id: 2, displayName: 'Luis', firstName: 'Luis', lastName: '', phoneNumber: '2025550177' },
].map((contact) => {
  const customFields = [{ id: 7, fieldLabel: 'Insurance', fieldValue: contact.lastName ? 'Blue Pine' : '' }];
  return new ContactDetail({ ...contact, customFields, tags: [] } as unknown as ContactDetail);
});

const providers = [
  {
    provide: ContactApiService,
    useValue: {
      getContactDetail: async (_: number, id: number) => contacts.find((contact) => contact.id === id),
      updateContact: async () => undefined,
    },
  },
  {
    provide: LookupCacheService,
    useValue: {
      getCustomFields: async () => [{ id: 7, fieldName: 'Insurance', sortIndex: 1 }],
      getReviewsCampaignLookups: async () => [{ id: 3, name: 'Harbor Dental on the map' }],
    },
  },
  {
    provide: PermissionsService,
    useValue: { getPermissionsAsync: async () => ({ firstName: 'Mia', lastName: '', userName: 'mia@harbor.example' }) },
  },
  ...composerProviders,
];

/** The fields of a message as they are written, filled in and read. */
@Component({
  selector: 'vlm-showcase-message-fields',
  imports: [
    AsyncPipe,
    FormsModule,
    Sample,
    VlmButton2,
    VlmComposeSubmit,
    VlmLinksFieldSelector,
    VlmLinksFieldsPipe,
    VlmMergeFieldCheck,
    VlmMergeFieldsPipe,
    VlmMergeFieldsSelector,
    VlmRequestLocation,
    VlmReviewFieldsPipe,
    VlmReviewsFieldSelector,
    VlmTagifyDirective,
  ],
  providers,
  template: `
    <vlm-sample name="A message">
      <textarea vlmTagify class="box" rows="3" aria-label="Message" tagifyCopyClasses [(ngModel)]="text"></textarea>
      @for (contact of contacts; track contact.id) {
        <vlm-button2 class="vlm-outline" (onClick)="choose(contact)">To {{ contact.displayName }}</vlm-button2>
      }
      <vlm-button2 class="vlm-outline" (onClick)="bus.selectedContactChanged({ phoneNumber: '2025550199' })">
        To a number
      </vlm-button2>
      <vlm-button2 vlmComposeSubmit (onClick)="send()">Send</vlm-button2>
      <span *vlmMergeFieldCheck="true">Some fields have no value.</span>
      <pre>{{ sent() }}</pre>
      <div
        [innerHTML]="text() | vlmLinksFields: false | vlmMergeFields: 1 : false | async | vlmReviewFields: 1 | async"
      ></div>
    </vlm-sample>
    <vlm-sample name="vlm-merge-fields-selector, vlm-reviews-field-selector, vlm-links-field-selector">
      <vlm-merge-fields-selector />
      <vlm-reviews-field-selector />
      <vlm-links-field-selector />
    </vlm-sample>
    <vlm-sample name="vlm-request-location">
      <vlm-request-location [ngModel]="false" (ngModelChange)="requestLocation($event)" />
    </vlm-sample>
  `,
  styles: `
    .box,
    pre,
    div {
      flex: 1 1 100%;
      min-width: 0;
    }

    .box {
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--line-strong);
      border-radius: var(--radius-md);
    }

    pre {
      margin: 0;
      white-space: pre-wrap;
    }

    vlm-merge-fields-selector,
    vlm-reviews-field-selector,
    vlm-links-field-selector {
      align-self: start;
      width: 350px;
      max-width: 100%;
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      box-shadow: var(--shadow-2);
    }
  `,
})
export class MessageFields {
  protected readonly contacts = contacts;
  protected readonly text = signal(
    'Hi $[MF_static.firstName] $[MF_static.lastName], please come ten minutes early. $[UMF_static.userFirstName]',
  );
  protected readonly sent = signal('');
  protected readonly bus = inject(ComposeMessageService);
  private readonly mergeFieldsService = inject(MergeFieldsService);
  private readonly userMergeFieldsService = inject(UserMergeFieldsService);
  private readonly vlmTagifyService = inject(VlmTagifyService);

  constructor() {
    // Composers show their lists in pop-ups.
    inject(StyleLoader).load(PopupStyles);
    this.vlmTagifyService.initialize({ tags: [{ ...locationTag }] });
    this.mergeFieldsService.transformMergeFields = true;
    this.userMergeFieldsService.setTransformMode(true);
    this.bus.setDashboard({ id: 1 } as Location);
    this.choose(contacts[0]);
  }

  protected choose(contact: ContactDetail): void {
    this.bus.selectedContactChanged(contact.mapToContactLookup());
  }

  protected send(): void {
    const text = this.mergeFieldsService.transformResultString(this.text());
    this.sent.set(this.userMergeFieldsService.transformResultString(text));
  }

  protected requestLocation(isRequested: boolean): void {
    if (isRequested) this.vlmTagifyService.insertTag(locationTag);
    else this.vlmTagifyService.removeTags([locationTag]);
  }
}
