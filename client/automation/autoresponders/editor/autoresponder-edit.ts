/*
 * Edits the name, type, times, text and files of one autoresponse. `editItem` holds the state
 * shared with the owner, and the change methods replace it with a new object, so the owner can
 * follow each edit. The composer and the schedule editor get their starting values once, in
 * `ngOnInit`, and afterwards report back through `changeMessage` and `changeSchedule`. Validity is
 * put together from the form, the composer and the last report of the schedule editor; the owner
 * calls `validate` before it saves.
 */
import type { OnInit } from '@angular/core';
import { Component, computed, inject, input, model, output, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgForm } from '@angular/forms';
import type { AttachmentModel } from '../../../business/media/media-item';
import { FormComposer } from '../../../composer/form/form-composer';
import type { FormMessage } from '../../../composer/form/form-message';
import { VlmDropdownCombobox } from '../../../kit/inputs/dropdowns/vlm-dropdown-combobox';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../../kit/inputs/validators/vlm-external';
import { VlmItemApply } from '../../../kit/popups/vlm-item-apply';
import { VlmItemCancel } from '../../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AttachmentsNote } from '../../attachments-note';
import { ScheduleEditComponent } from '../../schedule/schedule-edit';
import type { ScheduleChange, SchedulePeriod } from '../../schedule/schedule-period';
import type { Autoresponder, AutoresponderItem } from '../autoresponder';
import { typeOf, types } from '../autoresponder';

/**
 * Names that differ only in case or outer spaces count as equal: " Lunch " clashes with "lunch".
 */
const comparable = (name: string) => name.trim().toLowerCase();

/** What one autoresponse says and when. */
@Component({
  selector: 'vlm-autoresponder-edit',
  imports: [
    AttachmentsNote,
    FormComposer,
    FormsModule,
    ScheduleEditComponent,
    VlmDropdownCombobox,
    VlmExternal,
    VlmItemApply,
    VlmItemCancel,
    VlmItemsSlot,
    VlmMdInput,
    VlmSwitcher3,
  ],
  templateUrl: './autoresponder-edit.html',
  styleUrl: './autoresponder-edit.scss',
})
export class AutoresponderEditComponent implements OnInit {
  readonly editItem = model.required<AutoresponderItem>();
  readonly officeHours = input.required<readonly SchedulePeriod[]>();
  /** Those of the dashboard, whose names are taken. */
  readonly autoresponders = input.required<readonly AutoresponderItem[]>();
  /** Shows what is missing. */
  readonly submitted = input(false);
  /** The user wants to see to the office hours. */
  readonly toSettings = output();

  private readonly permissionsService = inject(PermissionsService);
  /**
   * Required queries throw when read before the view exists, so the validity getters can't be used
   * as early as `ngOnInit`.
   */
  private readonly form = viewChild.required(NgForm);
  private readonly composer = viewChild.required<FormComposer<AttachmentModel>>(FormComposer);
  protected readonly isAttachmentsAllowed = computed(() => !this.permissionsService.isHIPAA);
  protected readonly types = types;
  protected readonly errorTexts = {
    required: 'Name required',
    maxlength: 'Can’t have a name with more than 64 characters',
  };
  /**
   * Undefined until a type is chosen, hence the optional chaining wherever it is read.
   */
  protected readonly autoresponderType = computed(() => typeOf(this.editItem().autoresponder));

  // What the composer and the schedule editor begin with; they go on by themselves.
  protected message!: FormMessage<AttachmentModel>;
  protected initialSchedule: readonly SchedulePeriod[] = [];
  /**
   * Starts as true, so a schedule counts as valid until its editor reports otherwise.
   */
  private readonly isScheduleValid = signal(true);

  /**
   * Runs once, so replacing `editItem` from outside later does not change what the two editors
   * began with. The schedule is taken over only from a response with its own times; for one that
   * goes by the office hours, those hours would otherwise turn up as a custom schedule.
   */
  ngOnInit(): void {
    const { autoresponder, attachments, addedAttachments, removedAttachments } = this.editItem();
    const { message: text, schedule } = autoresponder;
    this.message = { text, attachments, addedAttachments, removedAttachments };
    if (this.autoresponderType()?.goesBy === 'schedule') this.initialSchedule = schedule;
  }

  /** The text or the attachments can't be saved, whether or not anything was submitted. */
  get invalidWithouSubmitCheck(): boolean {
    return this.composer().invalidWithouSubmitCheck;
  }

  /**
   * The schedule counts only for a type that goes by it: after a switch to Manual, an invalid
   * schedule reported earlier no longer blocks saving.
   */
  get isValid(): boolean {
    const isTimely = this.autoresponderType()?.goesBy !== 'schedule' || this.isScheduleValid();
    return this.form().valid === true && this.composer().isValid && isTimely;
  }

  /** Makes the composer show what is missing, too. */
  validate(): boolean {
    // The composer comes first so that it shows its errors even when the name is missing too. The
    // other way round, `&&` would skip it whenever `isValid` is false.
    return this.composer().validate() && this.isValid;
  }

  /**
   * Copies both levels, as a signal does not notify when an object is altered in place.
   */
  protected change(changed: Partial<Autoresponder>): void {
    this.editItem.update((item) => ({ ...item, autoresponder: { ...item.autoresponder, ...changed } }));
  }

  protected changeType(type: (typeof types)[number] | undefined): void {
    const isCustom = type?.goesBy === 'schedule';
    // Choosing the custom schedule puts back the times that the item was opened with, or none if
    // it had no times of its own. Going from custom to Manual and back therefore drops edits made
    // to the times in between. Other types leave the stored schedule alone.
    this.change({ autoresponderType: type?.value, ...(isCustom ? { schedule: this.initialSchedule } : {}) });
  }

  protected changeSchedule({ isValid, items }: ScheduleChange): void {
    this.isScheduleValid.set(isValid);
    this.change({ schedule: items });
  }

  protected changeMessage({ text, addedAttachments, removedAttachments }: FormMessage<AttachmentModel>): void {
    // The files belong to the item and the text to the autoresponse inside it, hence two updates.
    // The second builds on the result of the first, so neither loses the other's values.
    this.editItem.update((item) => ({ ...item, addedAttachments, removedAttachments }));
    this.change({ message: text });
  }

  /**
   * An arrow function in a field keeps `this` when it is handed over as a bare validator function.
   */
  protected readonly duplicateValidation = (name: string): ValidationErrors | null => {
    const { id } = this.editItem().autoresponder;
    // A stored response is not compared with itself, or keeping its own name would count as a
    // duplicate. A new one has no id and is compared with all of them.
    const others = this.autoresponders().filter(({ autoresponder }) => id === undefined || autoresponder.id !== id);
    const isDuplicate = others.some(({ autoresponder }) => comparable(autoresponder.name) === comparable(name ?? ''));
    return isDuplicate ? { duplicate: 'Auto Response with such name already exists' } : null;
  };
}
