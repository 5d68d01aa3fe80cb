import type { Subject } from './subject';

export const mediaSubjects: Subject[] = [];
