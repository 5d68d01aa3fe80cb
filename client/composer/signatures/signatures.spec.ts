import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { AutoSignature } from '../../business/lookups/lookup-records';
import { SignatureSelectorComponent } from './signature-selector';

async function setUp(signatures: AutoSignature[]) {
  // Async like the real call, so the resource goes through its loading state first.
  const getAutosignaturesLookup = async () => signatures;
  TestBed.configureTestingModule({ providers: [{ provide: LookupApiService, useValue: { getAutosignaturesLookup } }] });
  const fixture = TestBed.createComponent(SignatureSelectorComponent);
  const chosen: (AutoSignature | undefined)[] = [];
  fixture.componentInstance.onSelect.subscribe((signature) => chosen.push(signature));
  fixture.componentRef.setInput('selectedSignatureId', 4);
  // Waits for the loader and the rendering after it; queried earlier, the page would have no rows.
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return { page, chosen, rows: [...page.querySelectorAll('button')] };
}

it('offers the signatures and none at all', async () => {
  const dana: AutoSignature = { id: 4, signature: 'Dana 😀', isDefault: true, userId: 1 };
  const { rows, chosen } = await setUp([dana]);
  // The length counts UTF-16 units: four letters, a space and two for the emoji make 7.
  expect(rows.map((row) => [row.textContent.trim().replace(/\s+/g, ' '), row.ariaPressed])).toEqual([
    ['(None) 0 char', 'false'],
    ['Dana 😀 7 char', 'true'],
  ]);
  for (const row of rows) row.click();
  expect(chosen).toEqual([undefined, dana]);
});

it('says so when there are no signatures', async () => {
  expect((await setUp([])).page.textContent.trim()).toBe('No signatures avaliable');
});
