import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DomainUtilsService } from '@client/core/text/domain-utils-service';
import { VlmButton } from '@client/kit/dialogs/buttons/vlm-button';
import { VlmBlackAreaInput } from '@client/kit/inputs/black/vlm-black-area-input';
import { VlmFoldHeading } from '@client/kit/lists/collapse/vlm-fold-heading';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { attempt } from '@client/kit/requests/attempt';
import type { AdminCarrierLookup } from '../core/admin-records';
import { AdminDomainApiService } from '../core/api/admin-domain-api-service';

/** Tells what kind of line and which carrier are behind telephone numbers, of which many can be pasted at once. */
@Component({
  selector: 'vlm-carrier-lookup',
  imports: [FormsModule, VlmBlackAreaInput, VlmButton, VlmFoldHeading, VlmGrid, VlmGridCellTemplate, VlmGridColumn],
  templateUrl: './vlm-carrier-lookup.html',
  styleUrl: './vlm-carrier-lookup.scss',
})
export class VlmCarrierLookup {
  private readonly adminDomainApiService = inject(AdminDomainApiService);
  private readonly domainUtilsService = inject(DomainUtilsService);

  protected readonly text = signal('');
  protected readonly numbers = computed(() => this.numbersIn(this.text()));
  protected readonly lookingUp = attempt();
  protected readonly results = signal<readonly AdminCarrierLookup[] | undefined>(undefined);
  protected readonly isExpanded = signal(true);

  protected async lookUp(): Promise<void> {
    const numbers = this.numbers();
    if (!numbers.length) return;
    const results = await this.lookingUp.run('There was error looking up carriers.', () =>
      this.adminDomainApiService.getCarrierLookup(numbers),
    );
    if (!results) return;
    this.results.set(results);
    this.isExpanded.set(true);
  }

  protected typeOf({ numberInvalid, numberNotFound, phoneNumberType }: AdminCarrierLookup): string {
    if (numberInvalid) return 'Not a valid number';
    return numberNotFound ? 'Not known to any carrier' : phoneNumberType;
  }

  /** Each number once, however it is written; what is none goes along as it is, so that its answer says so. */
  private numbersIn(text: string): string[] {
    // Blanks stand within numbers too; one ends a number when the last seven digits are there.
    const parts = text.replace(/(\d{3}\D?\d{4})\s/g, '$1\n').split(/[\n\r\t,;]/);
    const numbers = parts.map((part) => {
      const number = this.domainUtilsService.normalizePhoneNumber(part);
      return number.length === 10 ? number : part.trim();
    });
    return [...new Set(numbers.filter(Boolean))];
  }
}
