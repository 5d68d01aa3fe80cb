/** What customers are texted about the appointments in another system's calendar. */
export interface AppointmentTexts {
  /** Without one nothing is sent. */
  calendarLocationId?: LocationId | null;
  /** So long before the start they are reminded. */
  minutesBefore?: number | null;
  reminderMessage?: string | null;
  eventCreatedMessage?: string | null;
  eventRescheduledMessage?: string | null;
  eventCanceledMessage?: string | null;
}

/** The texts in the record of an integration. */
export const appointmentTextsOf = ({
  calendarLocationId,
  minutesBefore,
  reminderMessage,
  eventCreatedMessage,
  eventRescheduledMessage,
  eventCanceledMessage,
}: AppointmentTexts): AppointmentTexts => ({
  calendarLocationId,
  minutesBefore,
  reminderMessage,
  eventCreatedMessage,
  eventRescheduledMessage,
  eventCanceledMessage,
});
