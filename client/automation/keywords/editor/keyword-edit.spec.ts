/*
 * Tests the key's validation in the keyword form against a faked HTTP backend. An empty double
 * takes the composer's place, so the outcome depends on the key alone. A test starts isValid
 * without waiting for it, answers the check request that follows, and then awaits the result;
 * awaiting first would hang, since nothing would have answered the request.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component, input, model } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormComposer } from '../../../composer/form/form-composer';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../../../testing/test-session';
import { newKeyword } from '../keyword';
import { KeywordEditComponent } from './keyword-edit';

/**
 * Registers itself under the FormComposer token, by which the form's viewChild query looks for its
 * composer.
 */
@Component({
  selector: 'vlm-form-composer',
  template: '',
  providers: [{ provide: FormComposer, useExisting: EmptyComposer }],
})
class EmptyComposer {
  readonly message = model<unknown>();
  readonly isAttachmentsAllowed = input<boolean>();
  readonly isEmpty = true;
  readonly invalidWithouSubmitCheck = false;
}

async function open(key: string) {
  TestBed.overrideComponent(KeywordEditComponent, {
    remove: { imports: [FormComposer] },
    add: { imports: [EmptyComposer] },
  });
  TestBed.configureTestingModule({
    providers: [new TestSession().providers, { provide: VlmNotificationService, useValue: { showFailure: vi.fn() } }],
  });
  const fixture = TestBed.createComponent(KeywordEditComponent);
  // The id 3 makes this a stored keyword, so a check that finds id 3 has found the keyword itself.
  const keyword = { ...newKeyword(7), id: 3, key };
  const editing = { keyword, isAttachmentsAllowed: true, addedAttachments: [], removedAttachments: [] };
  fixture.componentRef.setInput('editKeyword', editing);
  // Without it a bad key would not count in invalidWithouSubmitCheck.
  fixture.componentRef.setInput('submitted', true);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const http = TestBed.inject(HttpTestingController);
  return {
    form: fixture.componentInstance,
    error: () => page.querySelector('vlm-control-errors')!.textContent.trim(),
    next: () => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/keyword/check'))),
    type: async (text: string) => {
      const box = page.querySelector('input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    },
    settle: () => fixture.whenStable(),
  };
}

it('asks for the whole key, and lets a keyword keep its own', async () => {
  const { form, next } = await open('a&b#+');
  const isValid = form.isValid();
  const check = await next();
  // The characters &, # and + have a meaning in a URL, so the parsed query shows whether they were
  // encoded.
  expect(new URL(check.request.urlWithParams, 'http://localhost').searchParams.get('keyword')).toBe('a&b#+');
  check.flush({ id: 3, keywordValue: 'a&b#+' });
  expect(await isValid).toBe(true);
});

it('refuses a key that is taken until it is changed, and can be asked again after a failure', async () => {
  const { form, next, error, type, settle } = await open('SMILE');
  const first = form.isValid();
  (await next()).flush(null, { status: 500, statusText: 'Down' });
  // A failed check refuses the key for now but leaves the field valid, so the next isValid can ask
  // again.
  expect([await first, form.invalidWithouSubmitCheck]).toEqual([false, false]);

  const second = form.isValid();
  // Id 4 is another keyword, so the key is taken.
  (await next()).flush({ id: 4, keywordValue: 'SMILE' });
  expect([await second, form.invalidWithouSubmitCheck]).toEqual([false, true]);
  await settle();
  expect(error()).toBe('Keyword with such key already exists');

  await type('TWO WORDS');
  expect(error()).toBe('Keyword should not contain white spaces');
  await type(' SMILES ');
  const third = form.isValid();
  const check = await next();
  expect(check.request.params.get('keyword')).toBe('SMILES');
  // An empty 204 reply means that the key is free.
  check.flush(null, { status: 204, statusText: 'No Content' });
  expect(await third).toBe(true);
});
