import { dialogSubjects } from './dialog-subjects';
import { fieldSubjects } from './field-subjects';
import { inputSubjects } from './input-subjects';
import { mediaSubjects } from './media-subjects';
import type { Subject } from './subject';
import { textSubjects } from './text-subjects';

export const groups: { name: string; subjects: Subject[] }[] = [
  { name: 'Dialogs and notices', subjects: dialogSubjects },
  { name: 'Menus and media', subjects: mediaSubjects },
  { name: 'Text', subjects: textSubjects },
  { name: 'Inputs and lists', subjects: [...fieldSubjects, ...inputSubjects] },
];

export const subjects = groups.flatMap((group) => group.subjects);
