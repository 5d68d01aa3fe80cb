import type { Subject } from './subject';

export const textSubjects: Subject[] = [
  { path: 'text-fields', name: 'Text fields', load: () => import('./text/text-fields').then((m) => m.TextFields) },
  {
    path: 'field-rules',
    name: 'Rules and corrections',
    load: () => import('./text/field-rules').then((m) => m.FieldRules),
  },
  {
    path: 'merge-field-editor',
    name: 'Merge-field editor',
    load: () => import('./text/merge-field-editor').then((m) => m.MergeFieldEditor),
  },
  {
    path: 'message-fields',
    name: 'Fields of a message',
    load: () => import('./text/message-fields').then((m) => m.MessageFields),
  },
];
