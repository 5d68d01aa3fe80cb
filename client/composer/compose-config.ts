import type { Modifier, Placement, Strategy } from '../kit/popups/anchored-panel';

/** What a host wants of its composer; an absent flag counts as false. */
export interface ComposeConfig {
  /** A text of blanks alone counts as empty. */
  doNotAllowOnlySpaces?: boolean;
  /** Where there is a keyboard, Enter sends and Shift+Enter begins a new line. */
  sendWithEnter?: boolean;
  hideTemplates?: boolean;
  hideSignature?: boolean;
  useExpandableOptionsPanel?: boolean;
  hasLocationRequest?: boolean;
  hasPayments?: boolean;
  /** Longer texts are refused. */
  maxMessageLength?: number;
  /** What is added to a message whose answer was lost goes out by itself, since its contact may have that one. */
  sendsInParts?: boolean;
  /** On phones, hides the control that shows and hides the tools. */
  hideMobileButtonsToggler?: boolean;
  attachments?: {
    hidden?: boolean;
    /** Takes the uploader of forms, which stores nothing before the form is saved. */
    useImageLoader?: boolean;
    imageLoaderSupportNative?: boolean;
    pdfWarning?: boolean;
  };
  schedule?: ScheduleConfig;
  mergeFields?: {
    enabled?: boolean;
    /** Fields without a value are no fault: a template is written for nobody yet. */
    skipValidationCheck?: boolean;
    /** The text is sent with the contact's values in place of the tokens. */
    transformMergeFields?: boolean;
    transformUserMergeFields?: boolean;
    hideMergeFieldTemplates?: boolean;
  };
  reviewsFields?: { enabled?: boolean };
  linkSharing?: { enabled?: boolean };
}

export interface ScheduleConfig {
  hidden?: boolean;
  notAllowReccuring?: boolean;
  startDatePickerBottom?: boolean;
  /** These three are without effect: the composer places all of its panels alike. */
  scheduleDesktopPopupPlacement?: Placement;
  scheduleDesktopPopupPosition?: Strategy;
  scheduleDesktopPopupOptions?: readonly Modifier[];
}

/** Everything that can go with a message to one contact. */
export const contactMessageConfig: ComposeConfig = {
  sendWithEnter: true,
  sendsInParts: true,
  attachments: { pdfWarning: true },
  hasLocationRequest: true,
  hasPayments: true,
  mergeFields: { enabled: true, transformMergeFields: true, transformUserMergeFields: true },
  reviewsFields: { enabled: true },
  linkSharing: { enabled: true },
};
