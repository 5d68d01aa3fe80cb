/*
 * Ties the automation features to a dashboard's parts and ranks the replies to a received text:
 * keywords come first, and an autoresponse follows only when no keyword took the text.
 */
import { isOptWord } from '../messaging/texts.ts';
import type { Parts } from '../parts.ts';
import { addAutoresponders } from './autoresponders.ts';
import { addEscalation } from './escalation.ts';
import { addKeywords } from './keywords.ts';
import { addMessageTags } from './message-tags.ts';
import { addReceptionist } from './receptionist.ts';

/** What a dashboard does by itself when a contact texts it. */
export function addAutomation(parts: Parts): void {
  addEscalation(parts);
  const answerKeyword = addKeywords(parts);
  const autorespond = addAutoresponders(parts);
  parts.texts.onReceived((contact, { text }) => {
    // Opt words stop here, before answerKeyword is called, because that call also joins or leaves
    // groups.
    if (!isOptWord(text) && !answerKeyword(contact, text)) autorespond(contact);
  });
  addReceptionist(parts);
  addMessageTags(parts);
}
