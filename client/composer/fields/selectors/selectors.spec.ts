/*
 * Puts the three selectors beside a tagify text area on one small screen and works them as a user
 * would, by typing and pressing buttons. All of them share the providers of that screen, so a
 * field added by a button appears in `text`, and a field found in `text` leaves its list. A
 * dashboard set on the bus starts the load of the campaigns, after which the tests wait with
 * `settle` before they look at the page.
 */
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { VlmTagifyDirective } from '../../../kit/inputs/tagify/vlm-tagify';
import { LookupCacheService } from '../../../session/lookups/lookup-cache-service';
import type { Location } from '../../../session/permissions/permissions';
import { ComposeMessageService } from '../../bus/compose-message-service';
import { composerProviders } from '../../composer-providers';
import { TestSession } from '../../../testing/test-session';
import { VlmLinksFieldSelector } from './vlm-links-field-selector';
import { VlmMergeFieldsSelector } from './vlm-merge-fields-selector';
import { VlmReviewsFieldSelector } from './vlm-reviews-field-selector';

@Component({
  selector: 'vlm-screen',
  imports: [FormsModule, VlmLinksFieldSelector, VlmMergeFieldsSelector, VlmReviewsFieldSelector, VlmTagifyDirective],
  providers: composerProviders,
  template: `
    <textarea vlmTagify [(ngModel)]="text"></textarea>
    <vlm-merge-fields-selector />
    <vlm-reviews-field-selector />
    <vlm-links-field-selector />
  `,
})
class Screen {
  readonly text = signal('');
  readonly bus = inject(ComposeMessageService);
}

describe('the lists of fields', () => {
  let screen: Screen;
  let page: HTMLElement;
  let settle: () => Promise<void>;
  const getReviewsCampaignLookups = vi.fn();

  const entries = (list: string) =>
    [...page.querySelectorAll(`vlm-${list}-selector .vlm-menu-item`)].map((entry) => entry.textContent.trim());
  // Takes the first button with exactly this text. If there is none, the click throws and the test
  // fails there.
  const press = async (text: string) => {
    [...page.querySelectorAll('button')].find((button) => button.textContent.trim() === text)!.click();
    await settle();
  };

  beforeEach(async () => {
    getReviewsCampaignLookups.mockReset().mockResolvedValue([
      { id: 2, name: 'b' },
      { id: 1, name: 'B' },
    ]);
    const getCustomFields = async () => [
      { id: 8, fieldName: 'Insurance', sortIndex: 2 },
      { id: 7, fieldName: 'Birthday', sortIndex: 1 },
    ];
    TestBed.configureTestingModule({
      providers: [
        new TestSession().providers,
        { provide: LookupCacheService, useValue: { getCustomFields, getReviewsCampaignLookups } },
      ],
    });
    const fixture = TestBed.createComponent(Screen);
    screen = fixture.componentInstance;
    page = fixture.nativeElement as HTMLElement;
    document.body.append(page);
    // The timeout lets promise callbacks that are already queued run between the two waits; the
    // second wait covers the rendering of what they changed.
    settle = async () => {
      await fixture.whenStable();
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    };
    // Campaigns load only for a dashboard, so each test starts with those of dashboard 1 in the
    // list.
    screen.bus.setDashboard({ id: 1 } as Location);
    await settle();
  });

  it('offer what does not yet stand in the message', async () => {
    // Field 7 is Birthday and campaign 1 is `B`, so these two are missing from the lists below.
    screen.text.set('$[MF_7] [review:1] [review:1]');
    await settle();
    expect([entries('merge-fields'), entries('reviews-field')]).toEqual([
      ['Display Name', 'First Name', 'Last Name', 'Insurance'],
      ['b'],
    ]);
    await press('Last Name');
    await press('b');
    // Switches the list from the contact's fields to the user's, where the next button is found.
    await press('My Info');
    await press('My Email');
    expect(screen.text()).toBe(
      '$[MF_7] [review:1] [review:1] $[MF_static.lastName] [review:2] $[UMF_static.userEmail] ',
    );
    expect(entries('merge-fields')).toEqual(['My First Name', 'My Last Name']);

    // One click takes out both places of `[review:1]`. `B` is offered again, while `b` still
    // stands in the message.
    page.querySelector<HTMLElement>('.reviewsField .vlm-chip__icon')!.click();
    await settle();
    expect([screen.text().includes('[review:1]'), entries('reviews-field')]).toEqual([false, ['B']]);
  });

  it('never offer the review campaigns of another dashboard', async () => {
    // Replaced at once when the promise below is made, so that the test decides when the load for
    // dashboard 2 ends.
    let answer = (_: unknown): void => undefined;
    getReviewsCampaignLookups.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    screen.bus.setDashboard({ id: 2 } as Location);
    await settle();
    expect(entries('reviews-field')).toEqual([]);
    getReviewsCampaignLookups.mockResolvedValue([]);
    screen.bus.setDashboard({ id: 3 } as Location);
    // The answer for dashboard 2 comes when 3 is already current. It must not reach the list,
    // which shows its text for no campaigns instead.
    answer([{ id: 9, name: 'Elsewhere' }]);
    await settle();
    expect(page.querySelector('vlm-reviews-field-selector')!.textContent).toContain(
      'No active Review Campaigns found.',
    );
  });

  it.each([
    ['HTTPS://x.com/ A?b', 'https://x.com/A?b '],
    ['me@x.com', ''],
    ['see https://x.com', ''],
    ['', ''],
  ])('take a link typed as "%s"', async (typed, text) => {
    const box = page.querySelector<HTMLInputElement>('vlm-links-field-selector input')!;
    box.value = typed;
    // A value set by code raises no event of its own, and without one the form would not learn of
    // it.
    box.dispatchEvent(new Event('input'));
    await press('Add Link');
    expect(screen.text()).toBe(text);
    expect(page.querySelector('.vlm-has-errors') !== null).toBe(!text);
  });
});
