import { randomUUID } from 'node:crypto';
import type { Check } from './checks.ts';
import { text } from './checks.ts';

/**
 * Names what is asked for: whoever has lost the answer asks once more under the same identifier, and must not get it twice.
 * A request without one is like no other.
 */
export const requestUid: Check<string> = (value, name) => (value == null ? randomUUID() : text(value, name));
