/*
 * Runs the adding, changing and deleting of keywords with their dialogs, messages and permission
 * checks. Both dialogs pass through ask, which hands over a signal and a save function; that calls
 * createKeyword or updateKeyword with what the signal holds. Requests go through the shared
 * attempt in saving, and stored reports a keyword once the server has it, to the user and to those
 * listening through subscribeKeywordStored. Undefined or false stands for a step that was not
 * completed.
 */
import { inject, Service, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { madeOnce } from '../../core/api/made-once';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { changesOf, readLatest } from '../../kit/requests/latest';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { KeywordsApiService } from './api/keywords-api-service';
import type { EditKeywordModel, KeywordModel, StoredKeyword } from './keyword';
import { newKeyword } from './keyword';

/** Adds and changes keywords from any screen, for whoever manages their dashboards. */
@Service()
export class KeywordsService {
  private readonly api = inject(KeywordsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /** A keyword is read, added, changed or deleted. */
  readonly saving = attempt('Manager');
  private readonly make = madeOnce();
  private readonly keywordStored$ = new Subject<StoredKeyword>();
  /** Keywords that were added or changed, also when nobody waits for them any more. */
  readonly subscribeKeywordStored = subscriberOf(this.keywordStored$);

  edited(keyword: KeywordModel): EditKeywordModel {
    // Where isHIPAA is set, the editor is told that attachments are not allowed.
    const isAttachmentsAllowed = !this.permissionsService.isHIPAA;
    return { keyword, isAttachmentsAllowed, addedAttachments: [], removedAttachments: [] };
  }

  /** Nothing when it could not be read. */
  async getKeywordById(id: number): Promise<StoredKeyword | undefined> {
    return (await this.saving.run('There was a problem load Keyword.', () => this.api.getKeywordById(id))) || undefined;
  }

  /** Asks for a new keyword, and answers it once it is stored. */
  addKeyword(locationId: LocationId): Promise<StoredKeyword | undefined> {
    return this.ask(newKeyword(locationId), 'Add a Keyword', 'Add Keyword', (editing) => this.createKeyword(editing));
  }

  /** Lets the user change a keyword, and answers it as it is stored then. */
  editKeywordModel(keyword: StoredKeyword): Promise<StoredKeyword | undefined> {
    return this.ask(keyword, 'Edit Keyword', 'Save Changes', (editing) => this.updateKeyword(keyword, editing));
  }

  async createKeyword(editing: EditKeywordModel): Promise<StoredKeyword | undefined> {
    const { key, locationId, response } = editing.keyword;
    const find = async () => {
      const stored = await this.api.getKeyword(locationId, key);
      // A keyword with the same key but another response is not the one that was being added, so
      // it doesn't count as found.
      return stored?.response === response ? stored : undefined;
    };
    // A new keyword has no id yet, hence undefined in its place.
    const created = await this.saving.run(
      'There was a problem adding this Keyword.',
      () => this.make(() => this.api.createKeyword(editing), find),
      undefined,
      locationId,
    );
    return created ? this.stored(created, 'The Keyword was added successfully.') : undefined;
  }

  async updateKeyword(opened: StoredKeyword, editing: EditKeywordModel): Promise<StoredKeyword | undefined> {
    const saved = await this.saving.run(
      'There was a problem update this Keyword.',
      async () => {
        const latest = await readLatest(this.api.getKeywordById(opened.id));
        // If the user changed the response and someone else sendResponse, both changes are sent;
        // laying the whole form over the latest record would undo the other one.
        const keyword = { ...latest, ...changesOf<KeywordModel>(opened, editing.keyword) };
        return this.api.updateKeyword({ ...editing, keyword });
      },
      opened.id,
      opened.locationId,
    );
    return saved ? this.stored(saved, 'The Keyword was updated successfully.') : undefined;
  }

  /** Answers whether it is gone. */
  async deleteKeyword(keyword: StoredKeyword): Promise<boolean> {
    // Subscribers to stored keywords hear nothing of a deletion, so the caller has to act on the
    // answer.
    const isDeleted = await this.saving.run(
      'There was a problem removing this keyword.',
      () => this.api.deleteKeyword(keyword.id),
      keyword.id,
      keyword.locationId,
    );
    if (isDeleted) this.vlmNotificationService.showSuccess('The Keyword was deleted successfully.');
    return isDeleted;
  }

  /**
   * Runs from the save itself and not from the dialog's answer, so subscribers are told even if
   * the dialog has gone.
   */
  private stored(keyword: StoredKeyword, message: string): StoredKeyword {
    this.vlmNotificationService.showSuccess(message);
    this.keywordStored$.next(keyword);
    return keyword;
  }

  private async ask(
    keyword: KeywordModel,
    header: string,
    submitButtonCaption: string,
    store: (editing: EditKeywordModel) => Promise<StoredKeyword | undefined>,
  ): Promise<StoredKeyword | undefined> {
    // Asked before the dialog opens, so nobody fills in a form that they may not save.
    if (!this.saving.isAllowed(keyword.locationId)) return undefined;
    const editingKeyword = signal(this.edited(keyword));
    // Imported on demand, so the editor is loaded when it is first asked for.
    const load = async () => (await import('./editor/edit-keyword-dialog')).EditKeywordDialogComponent;
    // Reads the signal when called, so a second try after a failure sends the current input.
    const save = () => store(editingKeyword());
    const data = { editingKeyword, header, submitButtonCaption, save };
    return this.dialogService.ask(load, data, { size: 'l' });
  }
}
