import type { Subject } from './subject';

export const inputSubjects: Subject[] = [];
