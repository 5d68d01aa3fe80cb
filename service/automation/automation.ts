import { isOptWord } from '../messaging/texts.ts';
import type { Parts } from '../parts.ts';
import { addEscalation } from './escalation.ts';
import { addKeywords } from './keywords.ts';
import { addMessageTags } from './message-tags.ts';
import { addReceptionist } from './receptionist.ts';

/** What a dashboard does by itself when a contact texts it. */
export function addAutomation(parts: Parts): void {
  const answerKeyword = addKeywords(parts);
  parts.texts.onReceived((contact, { text }) => {
    if (!isOptWord(text)) answerKeyword(contact, text);
  });
  addEscalation(parts);
  addReceptionist(parts);
  addMessageTags(parts);
}
