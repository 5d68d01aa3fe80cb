/*
 * Reduces three import states to one: running outranks failed, completed needs all three, and any
 * other mixture, cancelled included, gives ready.
 */
import type { MigrationState, ZipwhipUploadResults } from './zipwhip-dto';

/** What the three imports come to together. */
export function migrationStatus({ contacts, groups, messages }: ZipwhipUploadResults): MigrationState {
  const states = [contacts, groups, messages].map(({ status }) => status);
  if (states.includes('running')) return 'running';
  if (states.includes('failed')) return 'failed';
  return states.every((state) => state === 'completed') ? 'completed' : 'ready';
}
