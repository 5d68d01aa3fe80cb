/*
 * Runs a real bus from the test injector through two checks, one before any validator is
 * registered and one with three.
 */
import { TestBed } from '@angular/core/testing';
import { ComposeMessageService } from './compose-message-service';
import type { ComposeValidationResult } from './compose-records';

it('asks the validators up to the first that refuses, and tells everybody what it said', async () => {
  TestBed.configureTestingModule({ providers: [ComposeMessageService] });
  const bus = TestBed.inject(ComposeMessageService);
  const results: ComposeValidationResult[] = [];
  // Has to come before the first check, since outcomes are not replayed to late subscribers.
  bus.subscribeMessageCheckValidation((result) => results.push(result));
  const req = { source: 'submit' } as const;
  expect(await bus.messageCheckValidation(req)).toEqual({ isValid: true, req });

  const refusal = { isValid: false, req, type: 'mergeField', text: 'Update Fields' } as const;
  const last = vi.fn();
  bus.registerValidator({ validate: async () => ({ isValid: true, req, type: 'mergeField' }) });
  bus.registerValidator({ validate: async () => refusal });
  bus.registerValidator({ validate: last });
  // The refusing validator's own object comes back, not a copy, so its type and text survive.
  expect(await bus.messageCheckValidation(req)).toBe(refusal);
  expect(last).not.toHaveBeenCalled();
  // One outcome per check, not per validator.
  expect(results.map(({ isValid }) => isValid)).toEqual([true, false]);
});
