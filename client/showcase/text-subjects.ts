import type { Subject } from './subject';

export const textSubjects: Subject[] = [];
