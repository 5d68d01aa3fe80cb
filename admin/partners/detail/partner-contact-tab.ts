/*
 * Lets staff view and edit the two contacts of a partner. It loads nothing itself: it works on the
 * overview record of the surrounding AdminPartnerPage, and edits go back into that record, so they
 * outlive this tab.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmEmail, VlmPhone } from '@client/kit/inputs/validators/edit-validators';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import type { AdminPartnerOverview } from '../partner-records';
import { AdminPartnerPage } from './admin-partner-page';

/**
 * Each kind is also the start of the matching field names in the record, as in 'main' and
 * mainContactFirstName. With 'as const' the kinds keep their literal types.
 */
const people = [
  { kind: 'main', name: 'Main Contact' },
  { kind: 'secondary', name: 'Secondary Contact' },
] as const;

/** Whom the partner can be reached by. The server stores no changes, so they last until the partner is loaded again. */
@Component({
  selector: 'vlm-partner-contact-tab',
  imports: [FormsModule, VlmBlackInput, VlmContentSpinner, VlmEmail, VlmLoadFailed, VlmPhone],
  templateUrl: './partner-contact-tab.html',
  styleUrl: './partner-fields.scss',
})
export class PartnerContactTab {
  protected readonly overview = inject(AdminPartnerPage).overview;
  protected readonly people = people;

  /**
   * Replaces the record with a copy in which one field differs, so the signal sees a new object.
   * Typing 'Nora' as mainContactFirstName keeps all other fields. The id goes along to say which
   * partner the edit belongs to.
   */
  protected change(partner: AdminPartnerOverview, field: keyof AdminPartnerOverview, value: string): void {
    this.overview.keep(partner.id, { ...partner, [field]: value });
  }
}
