import type { HostingProvider, OnboardingStatus } from '../../client/account/onboarding/sms-hosting-records.ts';
import type { BrandRegistrationDto, UseCaseDetailsDto } from '../../client/business/registration/tendlc-dto.ts';
import type { TenDlcStage } from '../../client/account/tendlc/tendlc-state.ts';
import type { Receptionist } from '../../client/automation/receptionist/receptionist.ts';
import type { GroupMessageExcludedReason } from '../../client/business/group-messages/group-message-records.ts';
import type { AutoresponderSettingsDto } from '../../client/automation/autoresponders/api/autoresponder-dto.ts';
import type { AutoresponderType } from '../../client/automation/autoresponders/autoresponder-type.ts';
import type { SchedulePeriodDto } from '../../client/automation/schedule/schedule-dto.ts';
import type { LocationSettings } from '../../client/business/lookups/lookup-records.ts';
import type { PaymentStatus } from '../../client/business/payments/payment-status.ts';
import type { PaymentSettingsDto } from '../../client/payments/api/payments-dto.ts';
import type { MessageRecurrenceDtoVm } from '../../client/business/messages/messaging-dto.ts';
import type { GroupMessageMergeFieldDto } from '../../client/group-messages/api/group-messages-dto.ts';
import type { UserPreferencesSaveRequest } from '../../client/session/preferences/user-preferences.ts';
import type { SmsChatSettingsDto } from '../../client/sms-chat/api/sms-chat-dto.ts';
import type { ReviewSettings } from './review-records.ts';

// The records of a business as the service keeps them. Times are UTC texts, telephone numbers their ten digits.

export interface Account {
  id: number;
  companyName: string;
  isEmailVerified: boolean;
  /** Who they are has been checked. */
  isVerified: boolean;
  isHIPAA: boolean;
  highDashboardCountAllowed: boolean;
  /** Users without a phone for the second factor get its codes by e-mail. */
  isMFAEmailEnabled: boolean;
  lockedReasonId?: number;
  /** From then on nobody signs in to it. */
  closedUTC?: string;
  enabledFeatures: string[];
  payments: AccountPayments;
  registration: Registration;
  /** Of further companies, which staff have added. */
  otherRegistrations?: Registration[];
}

/** How far the carriers are with what a company texts for. */
export interface UseCaseRegistration {
  useCase: UseCaseDetailsDto;
  useCaseStage: TenDlcStage;
  /** When it came to the carriers; for those of old accounts nobody knows. */
  useCaseUTC?: string;
}

/** How far they are with a company, and with the use case that its users set up. */
export interface Registration extends UseCaseRegistration {
  company: BrandRegistrationDto;
  companyStage: TenDlcStage;
  companyUTC?: string;
  /** Further ones, which staff have added. */
  otherUseCases?: UseCaseRegistration[];
}

/** What an account has agreed with the payment provider. */
export interface AccountPayments {
  settings: PaymentSettingsDto;
  hasGateway: boolean;
  /** Real money moves. */
  isLive: boolean;
}

/** Somebody who signs in. */
export interface User {
  id: number;
  accountId: number;
  userName: string;
  password: string;
  firstName: string;
  lastName: string;
  profileImageUrl: string;
  isAdministrator: boolean;
  /** The dashboards that the user manages, and those where the user only answers. */
  managerOf: number[];
  csrOf: number[];
  favorites: number[];
  /** The number that second-factor codes go to. */
  mfaPhoneNumber?: string;
  isMFARequired: boolean;
  signInWith: ('password' | 'google' | 'microsoft')[];
  preferences: UserPreferencesSaveRequest;
  /** The tags by which the queue of each dashboard is filtered at first. */
  queueTags: { locationId: number; contactTagIds: number[] }[];
  /** Every message gets the user's signature. */
  signsAll: boolean;
  passwordChangedUTC?: string;
}

/** A text-enabled number of an account, with the settings that belong to it. */
export interface Dashboard {
  id: number;
  accountId: number;
  description: string;
  phoneNumber: string;
  /** A Windows time-zone id. */
  timeZoneId: string;
  dateCreatedUTC: string;
  deletedUTC?: string;
  isHighVolume: boolean;
  authViaEnabled: boolean;
  reviews: ReviewSettings;
  stopMessage: string;
  /** Only what contacts answer to a group message brings them into the queue. */
  hidesGroupTexts?: boolean;
  /** Hosted numbers take calls elsewhere. */
  isSmsHosted?: boolean;
  carrier: HostingProvider;
  /** How far the hosting is; none once it is long done. */
  hosting?: NumberHosting;
  receptionist: Receptionist;
  smsChat: StoredSmsChat;
  settings: DashboardSettings;
  autoresponder: AutoresponderSettingsDto;
}

/** An order by which an office number gets its texts here. */
export interface NumberHosting {
  orderId: number;
  status: OnboardingStatus;
  /** What the service's staff have set, who tell more steps apart. */
  statusId?: number;
  signerEmail: string;
  /** Gets a text when the number is ready. */
  notifyPhoneNumber: string;
}

/** The chat window on the business's website; its fixed texts are the same for everybody. */
export type StoredSmsChat = Omit<SmsChatSettingsDto, 'accountId' | 'langTranslations'>;

export type DashboardSettings = Omit<LocationSettings, 'locationId' | 'locationName'>;

/** A contact of one dashboard, with the state of its conversation. */
export interface Contact {
  id: number;
  /** What the conversation goes by: sending, drafts, locks and events name this id. */
  customerId: number;
  locationId: number;
  phoneNumber: string;
  displayName: string;
  firstName: string;
  lastName: string;
  notes: string;
  isActive: boolean;
  isBlocked: boolean;
  isSuppressed: boolean;
  optedOutUTC?: string;
  lastMsgSentUTC?: string;
  tagIds: number[];
  groupIds: number[];
  /** Values by the custom field's id. */
  customFields: Record<number, string>;
  isResolved: boolean;
  lastResolvedByUserId?: number;
  lastResolvedUTC?: string;
  /** A text was forwarded, and nobody has resolved the conversation since. */
  isEscalated?: boolean;
}

export interface Message {
  id: number;
  contactId: number;
  /** What the sender named it by, before it had an id. */
  uniqueIdentifier: string;
  /** Received from the contact, or sent by the business. */
  direction: 'R' | 'S';
  text: string;
  timeUTC: string;
  status: 'sending' | 'sent' | 'delivered' | 'undelivered' | 'error';
  errorCode?: string;
  /** Who sent it, unless the system did. */
  userId?: number;
  /** Ids of stored files. */
  media?: string[];
  tagIds?: number[];
  /** It asks the contact for a location. */
  isLocationRequest?: boolean;
  /** Where the contact is, as the answer to such a request. */
  position?: { latitude: number; longitude: number };
  /** The queue takes no notice of it. */
  isOffQueue?: boolean;
  /** Who has taken the content away. */
  redaction?: { userId: number; timeUTC: string };
}

/** What a user wants to send. */
export interface Draft {
  /** With its tokens. */
  text: string;
  /** Ids of stored files. */
  media: string[];
  signatureId: number;
  isLocationRequest: boolean;
  /** Those of a scheduled message, which can be tagged already. */
  tagIds?: number[];
  /** What this contact reads in place of tokens, before what its own record says. */
  values?: Record<string, string>;
}

/** A message that goes out later, once or again and again. */
export interface ScheduledMessage extends Draft {
  /** The id that the message will have. */
  id: number;
  uniqueIdentifier: string;
  contactId: number;
  userId: number;
  timeUTC: string;
  recurrence: MessageRecurrenceDtoVm | null;
  /** How often it has gone out already. */
  timesSent: number;
}

/** A text for many, and who is meant. Who that is in the end shows when it goes out. */
export interface GroupDraft extends Pick<Draft, 'text' | 'media' | 'signatureId'> {
  locationId: number;
  userId: number;
  /** What happens to those whose records have no value for a field. */
  mergeFields: GroupMessageMergeFieldDto[];
  isForAllEligible: boolean;
  groupIds: number[];
  phoneNumbers: string[];
  /** Left out of the groups, or of the sheet. */
  excludedNumbers: string[];
  /** Of a sheet, whose numbers are meant in place of groups and single ones. */
  sheetId?: string;
}

/** One text for many, sent by people, one after the other. */
export interface Campaign extends Pick<Draft, 'text' | 'media'> {
  id: number;
  locationId: number;
  userId: number;
  name: string;
  /** What its maker called it, so that it is made once. */
  uniqueIdentifier: string;
  /** The request that has made it. */
  request?: string;
  /** Its recipients in a line. */
  summary: string;
  createdUTC: string;
  /** From then on it can be sent. */
  readyUTC: string;
  scheduledUTC?: string;
  beganUTC?: string;
  completedUTC?: string;
  recipients: CampaignRecipient[];
}

export interface CampaignRecipient extends Partial<Pick<GroupRecipient, 'messageId'>> {
  id: number;
  contactId: number;
  phoneNumber: string;
  name: string;
  values?: Record<string, string>;
  /** Had a turn, but could not be texted any more. */
  isSkipped?: boolean;
}

/** One that goes out later, once or again and again. */
export interface ScheduledGroupMessage extends GroupDraft {
  id: number;
  timeUTC: string;
  recurrence: MessageRecurrenceDtoVm | null;
  /** How often it has gone out already. */
  timesSent: number;
}

/** One that goes out, or has done so. */
export interface GroupMessage extends Pick<GroupDraft, 'locationId' | 'userId' | 'text'> {
  id: number;
  startedUTC: string;
  scheduledUTC?: string;
  completedUTC?: string;
  cancelledUTC?: string;
  recipients: GroupRecipient[];
  excluded: { contactId: number; phoneNumber: string; reason: GroupMessageExcludedReason }[];
}

export interface GroupRecipient {
  contactId: number;
  phoneNumber: string;
  /** None before the text is sent. */
  messageId?: number;
}

/** An uploaded sheet with values for a text. */
export interface MergeSheet {
  id: string;
  accountId: number;
  columns: string[];
  /** The cells under the columns, by telephone number. */
  rows: Map<string, string[]>;
}

/** A file that messages and templates show; its id ends with the kind, as the client tells kinds by the address. */
export interface StoredFile {
  id: string;
  mimeType: string;
  data: Buffer;
  /** What it is called when it is saved, for files that nobody looks at in a browser. */
  name?: string;
  /** Who added it to a text that is still being written, and may take it back. */
  draftOf?: number;
  /** The account whose automations send copies of it; whoever sets them up may take it back. */
  automatedFor?: number;
  /** The dashboards on which it is to be seen. */
  locationIds?: Set<number>;
}

export interface ContactTag {
  id: number;
  accountId: number;
  locationId: number;
  tag: string;
  tagColor: string;
  sortIndex: number;
}

export interface MessageTag {
  id: number;
  locationId: number;
  name: string;
  sortKey: number;
}

export interface CustomField {
  id: number;
  accountId: number;
  locationId: number;
  fieldName: string;
  sortIndex: number;
}

export interface Group {
  id: number;
  locationId: number;
  name: string;
  notes?: string;
  /** It collects those who texted a keyword. */
  isKeyword: boolean;
  dateCreatedUTC: string;
  lastEditedUTC?: string;
  lastMessageSentUTC?: string;
}

/** A text that a dashboard answers by itself. */
export interface Autoresponse {
  id: number;
  locationId: number;
  name: string;
  message: string;
  type: AutoresponderType;
  isEnabled: boolean;
  /** Its own times, if it goes by any. */
  schedule: SchedulePeriodDto[];
  /** The first that may answer does. */
  sortKey: number;
  attachments: StoredAttachment[];
}

/** A word that contacts text to join a group, with the answer that they get. */
export interface Keyword {
  id: number;
  locationId: number;
  key: string;
  response: string;
  /** The answer says which list the contact has joined, and how to leave it. */
  sendResponse: boolean;
  groupId: number;
  dateCreatedUTC: string;
  createdByUserId: number;
  attachments: StoredAttachment[];
}

export interface TemplateFolder {
  id: number;
  locationId: number;
  name: string;
  sortKey: number;
}

export interface Template {
  id: number;
  locationId: number;
  templateFolderId?: number;
  name: string;
  response: string;
  sortKey: number;
  attachments: StoredAttachment[];
}

/** A file that belongs to a record, under an id of its own. */
export interface StoredAttachment {
  id: number;
  /** The stored file's id. */
  file: string;
}

export interface Signature {
  id: number;
  userId: number;
  signature: string;
  isDefault: boolean;
}

/** An attempt to sign in, from wherever it was made. */
export interface SignIn {
  accountId: number;
  /** Stays when the user is deleted. */
  userName: string;
  timeUTC: string;
  ipAddress: string;
  device: string;
  isSuccessful: boolean;
}

/** A message from the chat window that a dashboard has on the website. */
export interface WebsiteChat {
  locationId: number;
  /** The dashboard that got it. */
  toLocationId: number;
  fromName: string;
  fromPhone: string;
  text: string;
  timeUTC: string;
  pageUrl: string;
  isFirst: boolean;
}

/** A payment that a contact was asked for by text. */
export interface PaymentRequest {
  /** The payment provider's id of the conversation about it. */
  conversationId: string;
  locationId: number;
  contactId: number;
  /** The contact's name, or else the number. */
  recipient: string;
  amount: number;
  description: string;
  reference: string;
  status: PaymentStatus;
  timeUTC: string;
  isReminded: boolean;
  /** What happened to it, the first thing first. */
  events: { timeUTC: string; text: string }[];
}

/** One that goes out later. */
export interface ScheduledPayment extends Pick<
  PaymentRequest,
  'locationId' | 'contactId' | 'amount' | 'description' | 'reference'
> {
  id: number;
  userId: number;
  /** What the contact reads in front of the link. */
  message: string;
  createdUTC: string;
  timeUTC: string;
}
