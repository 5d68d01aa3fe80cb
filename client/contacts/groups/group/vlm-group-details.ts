/*
 * Edits the name and notes of a group by comparing what is typed with the copy last had from the
 * server. A save reads the group again, lays the changes over it, sends both texts and takes the
 * result as the new copy. The groups service then passes the edit on to other screens. The fields
 * are filled from the group input once, at the start, so an edit that comes back through that
 * input does not overwrite what is being typed.
 */
import type { OnInit } from '@angular/core';
import { Component, computed, inject, input, signal, viewChildren } from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import { KeywordsService } from '../../../automation';
import { ApiResponse } from '../../../core/api/api-messages';
import { HttpStatusCode } from '../../../core/api/http-status-code';
import { GroupMessagesService } from '../../../composer/group-messages/group-messages-service';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmMdAreaInput } from '../../../kit/inputs/text/vlm-md-area-input';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';
import { attempt } from '../../../kit/requests/attempt';
import { changesOf, readLatest } from '../../../kit/requests/latest';
import { GroupsApiService } from '../api/groups-api-service';
import type { ContactGroupDetails } from '../contact-group-details';
import { mapToContactGroup } from '../contact-group-details';
import { GroupsService } from '../groups-service';

type GroupTexts = Pick<ContactGroupDetails, 'name' | 'notes'>;

/** What a group is called and noted for, saved whenever one of the fields is left. */
@Component({
  selector: 'vlm-group-details',
  imports: [
    FormsModule,
    LocalDatePipe,
    NumberPipe,
    VlmButton2,
    VlmContentSpinner,
    VlmMdAreaInput,
    VlmMdInput,
    VlmPopperTooltip,
  ],
  templateUrl: './vlm-group-details.html',
  styleUrl: './vlm-group-details.scss',
})
export class VlmGroupDetails implements OnInit {
  readonly group = input.required<ContactGroupDetails>();

  private readonly api = inject(GroupsApiService);
  private readonly groupMessagesService = inject(GroupMessagesService);
  protected readonly groupsService = inject(GroupsService);
  protected readonly keywordsService = inject(KeywordsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly notesMaxLength = 2000;
  protected readonly name = signal('');
  protected readonly notes = signal<string | null>(null);
  private readonly typed = computed<GroupTexts>(() => ({ name: this.name(), notes: this.notes() }));
  /**
   * Notes of null count as empty and leave 2000; 2001 characters give -1.
   */
  protected readonly notesLeft = computed(() => this.notesMaxLength - (this.notes()?.length ?? 0));
  /**
   * A group that belongs to a keyword is not deleted from here, whatever the user's rights.
   */
  protected readonly canDelete = computed(() => !this.group().isKeyword && this.groupsService.deleting.isAllowed());
  protected readonly canEditKeyword = computed(
    () => !!this.group().keywordId && this.keywordsService.saving.isAllowed(),
  );
  protected readonly saving = attempt();
  private readonly fields = viewChildren(NgModel);
  /** What the server had when this was last read or saved. */
  private saved: GroupTexts = { name: '', notes: null };
  /**
   * Set when a field is left during a save. It is one flag, so several fields left in that time
   * lead to one more save, which compares both texts anyway.
   */
  private isLeftMeanwhile = false;

  /**
   * The required input has no value yet in the constructor, so the fields are filled here.
   */
  ngOnInit(): void {
    const { name, notes } = this.group();
    this.take({ name, notes });
  }

  protected async save(): Promise<void> {
    // A field that is left while a request runs has its turn after it.
    this.isLeftMeanwhile = this.saving.busy();
    const typed = this.typed();
    // With 'Group 5' and null saved, typing 'Recall' leaves the name as the one change. One
    // invalid field holds back the other one too, since both texts go out in one request.
    const changes = changesOf(this.saved, typed);
    const hasChanges = Object.keys(changes).length > 0;
    if (this.isLeftMeanwhile || !hasChanges || this.fields().some(({ invalid }) => invalid)) return;

    const { id } = this.group();
    const saved = await this.saving.run('There was error update group.', async () => {
      // The update replaces both texts, so the one that was not typed has to be what the server
      // has now, not what was loaded earlier. If this read fails, nothing is sent.
      const { name, notes } = await readLatest(this.api.getGroupDetails(id));
      const changed = { name, notes, ...changes };
      await this.send(id, changed);
      return changed;
    });
    // After a failure the saved copy stays as it was, so leaving the field again finds the same
    // change and sends it again.
    if (saved) {
      // What was typed meanwhile is still to be saved.
      this.take(saved, changesOf(typed, this.typed()));
      this.vlmNotificationService.showSuccess('The changes were saved.');
      this.groupsService.groupEdited({ id, ...saved });
    }
    // Runs after a failure as well, or the field left meanwhile would wait until it is left once
    // more.
    if (this.isLeftMeanwhile) await this.save();
  }

  protected sendGroupMessage(): Promise<void> {
    return this.groupMessagesService.composeGroupMessage({ groupId: this.group().id });
  }

  protected deleteGroup(): Promise<void> {
    return this.groupsService.deleteGroup(mapToContactGroup(this.group()));
  }

  /** The group is named after its keyword. */
  protected async editKeyword(): Promise<void> {
    // A group without a keyword id, a keyword that is not found and an editor closed without
    // saving all end without a change.
    const { id, keywordId } = this.group();
    const keyword = keywordId && (await this.keywordsService.getKeywordById(keywordId));
    const saved = keyword && (await this.keywordsService.editKeywordModel(keyword));
    if (!saved) return;
    this.name.set(saved.key);
    // Without this the next save would take the keyword's new name for something typed. The notes
    // are left alone, as they may hold text that is still to be saved.
    this.saved.name = saved.key;
    this.groupsService.groupEdited({ id, name: saved.key });
  }

  /** Shows what the server has, under what was typed since. */
  private take(saved: GroupTexts, typed: Partial<GroupTexts> = {}): void {
    // What was typed since goes into the fields but not into the saved copy, so the two still
    // differ and the next save finds it.
    this.saved = saved;
    const { name, notes } = { ...saved, ...typed };
    this.name.set(name);
    this.notes.set(notes);
  }

  private async send(id: number, { name, notes }: GroupTexts): Promise<void> {
    try {
      await this.api.updateContactGroup(id, name, notes);
    } catch (failure) {
      // The first field of the form is the name. The error makes it invalid, which stops further
      // saves; a name that has changed since the request was sent is not marked.
      const isTaken = failure instanceof ApiResponse && failure.status === HttpStatusCode.conflict;
      // Stays until the name is typed into, as it may have been meanwhile.
      if (isTaken && name === this.name())
        this.fields()[0]?.control.setErrors({ duplicate: 'This Group Name already exists' });
      // Passed on so that the run counts as failed and save does not take the refused texts as
      // saved.
      throw failure;
    }
  }
}
