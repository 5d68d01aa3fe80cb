/*
 * Offers the fields of the contact or of the user, and adds the chosen one through the service
 * that listed it. The mode decides which of the two services is in use. Both start loading when
 * the component is created, so a change of mode starts no load.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { VlmSpinner } from '../../../kit/dialogs/spinners/vlm-spinner';
import type { MergeFieldItem } from '../merge-field-item';
import { MergeFieldsService } from '../merge-fields-service';
import { UserMergeFieldsService } from '../user-merge-fields-service';

/**
 * Kept as constants, so that the type of `mode` below is made of exactly these values.
 */
const modes = [
  { mode: 'contact', name: 'Contact' },
  { mode: 'user', name: 'My Info' },
] as const;

/** The fields that can be put into a message. */
@Component({
  selector: 'vlm-merge-fields-selector',
  imports: [VlmSpinner],
  templateUrl: './vlm-merge-fields-selector.html',
  styleUrl: './field-list.scss',
})
export class VlmMergeFieldsSelector {
  /** Before a field is put in. */
  readonly onSelect = output();

  protected readonly modes = modes;
  protected readonly mode = signal<(typeof modes)[number]['mode']>('contact');
  /**
   * Whatever is not `contact` gets the user's service, so a further mode would need its own case
   * here.
   */
  protected readonly service = computed(() =>
    this.mode() === 'contact' ? this.mergeFieldsService : this.userMergeFieldsService,
  );
  private readonly mergeFieldsService = inject(MergeFieldsService);
  private readonly userMergeFieldsService = inject(UserMergeFieldsService);

  constructor() {
    void this.mergeFieldsService.loadCustomFields();
    void this.userMergeFieldsService.loadCustomFields();
  }

  addMergeField(item: MergeFieldItem): void {
    this.onSelect.emit();
    this.service().addMergeField(item);
  }
}
