/*
 * Takes a name, checks it against the dashboard's existing campaigns and emits it trimmed once it
 * is valid. The creation is left to the owner, which reports back through isSaving. The check runs
 * as part of the form's validation and again on submit, because the list it compares with loads
 * separately.
 */
import { Component, inject, input, output, resource, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgModel } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';

/** Asks for the name of a new campaign, which it keeps for good. */
@Component({
  selector: 'vlm-new-campaign',
  imports: [FormsModule, VlmButton2, VlmExternal, VlmMdInput],
  template: `
    <h2>Name your new campaign</h2>
    <p>The name is for your team only. It cannot be changed later.</p>
    <vlm-md-input
      label="Campaign Name"
      required
      [supressErrors]="!isSubmitted() && !field.dirty"
      [vlmExternal]="checkName"
      [(ngModel)]="name"
      #field="ngModel"
      (keydown.enter)="submit()"
    />
    <footer>
      <vlm-button2 class="vlm-text" (onClick)="onCancel.emit()">Cancel</vlm-button2>
      <vlm-button2 submit class="vlm-solid" [loading]="isSaving()" (onClick)="submit()">Create Campaign</vlm-button2>
    </footer>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      max-width: 520px;
    }

    h2 {
      font-size: var(--text-lg);
    }

    p {
      color: var(--text-muted);
    }

    footer {
      display: flex;
      justify-content: flex-end;
      gap: var(--space-2);
    }
  `,
})
export class VlmNewCampaign {
  readonly dashboardId = input.required<LocationId | undefined>();
  readonly isSaving = input(false);
  readonly onCreate = output<string>();
  readonly onCancel = output();

  private readonly lookupCacheService = inject(LookupCacheService);
  private readonly field = viewChild.required(NgModel);
  protected readonly name = signal('');
  protected readonly isSubmitted = signal(false);
  /**
   * Stays idle while dashboardId is undefined and loads again when it changes. Until then the list
   * is empty and no name counts as taken.
   */
  private readonly existsCampaigns = resource({
    params: this.dashboardId,
    loader: ({ params }) => this.lookupCacheService.getReviewsCampaignLookups(params),
    defaultValue: [],
  });

  /**
   * An arrow function because the template passes it on as a value, which would lose this on a
   * plain method. With “After a visit” in the list, “ after a visit ” is a duplicate too.
   */
  protected readonly checkName = (name: string): ValidationErrors | null => {
    const typed = name.trim().toLowerCase();
    // Reading the value of a failed resource throws, hence the guard. After a failed load no name
    // is reported as a duplicate.
    const campaigns = this.existsCampaigns.hasValue() ? this.existsCampaigns.value() : [];
    return campaigns.some((campaign) => campaign.name.toLowerCase() === typed)
      ? { duplicate: 'Campaign with such name already exists' }
      : null;
  };

  protected submit(): void {
    // Lets the errors show even if the field was not touched.
    this.isSubmitted.set(true);
    // The names of the others may have come only after this one was typed.
    this.field().control.updateValueAndValidity();
    // Enter in the field also leads here, past the button's loading state, so isSaving is checked
    // again.
    if (this.field().valid && !this.isSaving()) this.onCreate.emit(this.name().trim());
  }
}
