import { inject, Service } from '@angular/core';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import type { CustomField } from '../../business/contacts/custom-field';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import type { Location } from '../../session/permissions/permissions';
import type { ComposeValidationRequest, ComposeValidationResult } from '../bus/compose-records';
import type { BuiltInField, MergeFieldDefinition, MergeFieldItem, MergeFieldsEditRequest } from './merge-field-item';
import { MergeFieldsBase } from './merge-fields-base';

const builtIn: readonly BuiltInField<'displayName' | 'firstName' | 'lastName'>[] = [
  { id: 'static.displayName', fieldName: 'Display Name', sortIndex: -3, property: 'displayName' },
  { id: 'static.firstName', fieldName: 'First Name', sortIndex: -2, property: 'firstName' },
  { id: 'static.lastName', fieldName: 'Last Name', sortIndex: -1, property: 'lastName' },
];

/** The fields of the contact that a message goes to. */
@Service({ autoProvided: false })
export class MergeFieldsService extends MergeFieldsBase {
  private readonly contactApiService = inject(ContactApiService);
  private readonly lookupCacheService = inject(LookupCacheService);
  private currentDashboard?: Location;
  /** Whether the fields of the current dashboard have been announced. */
  private isOffered = false;
  /** Whether its own fields are among them. */
  private isComplete = false;
  private contact?: ContactLookup;
  /** What is on record for the contact could not be had. */
  private isUnread = false;

  constructor() {
    super('mergeField', MergeFieldsService.wrapCustomFieldValue, builtIn);
    this.subscriptions['dashboard'] = this.bus?.subscribeDashboardChanged((dashboard) => this.setDashboard(dashboard));
    this.subscriptions['contact'] = this.bus?.subscribeSelectedContactChanged((contact) => this.setContact(contact));
  }

  static wrapCustomFieldValue({ id }: Pick<MergeFieldDefinition, 'id'>): string {
    return `$[MF_${id}]`;
  }

  static createStaticMergeFields(): MergeFieldDefinition[] {
    return [...builtIn];
  }

  async loadCustomFields(): Promise<void> {
    if (!this.currentDashboard) return;
    const request = this.lookupCacheService.getCustomFields(this.currentDashboard.id).catch(() => undefined);
    this.requests.fields = request;
    const customFields = await request;
    if (this.requests.fields !== request) return;
    this.isComplete ||= !!customFields;
    if (!customFields && this.isOffered) return;
    // The names of the contact can be had without the list, and editors wait for the announcement.
    this.offer(customFields ?? []);
  }

  /** Without the list its tokens would go to the contact as they are, so that it is worth another try. */
  override async validate(req: ComposeValidationRequest): Promise<ComposeValidationResult> {
    if (req.source === 'submit' && !this.isComplete) await this.loadCustomFields();
    return super.validate(req);
  }

  /** Fills the fields with what is on record for the contact. */
  async loadContact(contactId: ContactId): Promise<ContactDetail | undefined> {
    if (!this.currentDashboard) return undefined;
    const request = this.contactApiService.getContactDetail(this.currentDashboard.id, contactId);
    this.requests.values = request;
    const detail = await request;
    if (this.requests.values !== request) return detail;
    const values = builtIn.map(({ id, property }) => ({ id, fieldValue: detail[property] }));
    this.setValues(Object.fromEntries([...values, ...detail.customFields].map((value) => [value.id, value])));
    await this.checkMergeFields();
    return detail;
  }

  /** What was typed for one contact never shows in a message to another. */
  override async finishMergeField(request: MergeFieldsEditRequest | undefined, updateContact: boolean): Promise<void> {
    if (request?.contactId && updateContact) await this.updateContact(request, request.contactId);
    if (request?.contactId === this.contact?.contactId) await super.finishMergeField(request, updateContact);
  }

  /** What was typed before a recipient is chosen would be forgotten then. */
  protected override get canEdit(): boolean {
    return super.canEdit && (!!keyOf(this.contact) || !this.transformMergeFields);
  }

  /** Nobody should type, and save, what may be on record already. */
  protected override async edit(items: readonly MergeFieldItem[], chip?: HTMLElement): Promise<void> {
    if (this.isUnread) {
      await this.readContact();
      if (!this.isUnread) return;
    }
    await super.edit(items, chip);
  }

  protected override createRequest(items: readonly MergeFieldItem[]): MergeFieldsEditRequest {
    return { ...super.createRequest(items), contactId: this.contact?.contactId };
  }

  private setDashboard(dashboard: Location): void {
    if (dashboard.id !== this.currentDashboard?.id) {
      const isFirst = !this.currentDashboard;
      this.currentDashboard = dashboard;
      this.isOffered = false;
      this.isComplete = false;
      // A contact belongs to one dashboard; the next one will be announced.
      if (!isFirst) this.forgetContact();
      else if (this.contact) void this.readContact();
    }
    void this.loadCustomFields();
  }

  private setContact(contact: ContactLookup): void {
    if (keyOf(contact) !== keyOf(this.contact)) this.forgetContact();
    this.contact = contact;
    void this.readContact();
  }

  private async readContact(): Promise<void> {
    const { contact } = this;
    try {
      if (contact?.contactId) await this.loadContact(contact.contactId);
      else await this.checkMergeFields();
      if (contact === this.contact) this.isUnread = false;
    } catch (error) {
      console.warn('The merge fields have no values yet.', error);
      if (contact === this.contact) this.isUnread = true;
    }
  }

  /** At once, since nothing of one contact may reach another. */
  private forgetContact(): void {
    this.contact = undefined;
    this.requests.values = undefined;
    this.isUnread = false;
    this.mergeFieldsEditService?.close();
    this.setValues({});
    this.forgetDecisions();
  }

  private offer(customFields: readonly CustomField[]): void {
    const fields = [...MergeFieldsService.createStaticMergeFields(), ...customFields];
    fields.sort((a, b) => a.sortIndex - b.sortIndex);
    // Screens fill their composer at the announcement, which would disturb whoever is writing.
    if (this.isOffered && JSON.stringify(fields) === JSON.stringify(this.customFields())) return;
    this.isOffered = true;
    this.createMergeFields(fields);
  }

  private async updateContact({ fields }: MergeFieldsEditRequest, contactId: ContactId): Promise<void> {
    if (!this.currentDashboard) return;
    const { id: locationId } = this.currentDashboard;
    const detail = await this.contactApiService.getContactDetail(locationId, contactId);
    for (const { origin, field } of fields) {
      const { id } = origin.customField;
      const value = field.fieldValue ?? '';
      const known = builtIn.find((other) => other.id === id);
      const customField = detail.customFields.find((other) => other.id === id);
      if (known) detail[known.property] = value;
      else if (customField) customField.fieldValue = value;
    }
    await this.contactApiService.updateContact(locationId, detail);
    if (this.contact?.contactId !== contactId) return;
    this.bus?.selectedContactChanged({ ...this.contact, ...detail.mapToContactLookup() });
  }
}

/** Whom a message goes to: a contact, or a bare number. */
function keyOf(contact?: ContactLookup): number | string | undefined {
  return contact?.contactId ?? contact?.phoneNumber;
}
