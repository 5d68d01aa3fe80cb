/*
 * Loads the group with the given id, again whenever the id changes, and shows its details or its
 * members. While it is open, edits announced by the groups service are merged into the loaded
 * copy, so no second request is needed. A deletion or a change of dashboard is passed to the
 * parent through onCancel, and the parent decides where to go. The side last chosen is read from
 * the user's groups state at the start and written back on a change.
 */
import { Component, computed, inject, input, output, resource, signal } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import type { Choice } from '../../../kit/inputs/switches/vlm-choice-bar';
import { VlmChoiceBar } from '../../../kit/inputs/switches/vlm-choice-bar';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { UserService } from '../../../session/preferences/user-service';
import { ContactsBrowser } from '../../list/contacts-browser';
import { GroupsApiService } from '../api/groups-api-service';
import { GroupsService } from '../groups-service';
import { VlmGroupDetails } from './vlm-group-details';
import { VlmGroupTools } from './vlm-group-tools';

type Step = 'details' | 'members';

const steps: Choice<Step>[] = [
  { value: 'details', name: 'DETAILS' },
  { value: 'members', name: 'MEMBERS' },
];

/** One group, with its details on one side and its members on the other. */
@Component({
  selector: 'vlm-group-tabs',
  imports: [
    ContactsBrowser,
    VlmChoiceBar,
    VlmContentSpinner,
    VlmGroupDetails,
    VlmGroupTools,
    VlmLoadFailed,
    VlmPageLink,
  ],
  templateUrl: './vlm-group-tabs.html',
  styleUrl: './vlm-group-tabs.scss',
})
export class VlmGroupTabs {
  readonly groupId = input.required<number>();
  /** The user is done, or the group is no longer there to see. */
  readonly onCancel = output();

  private readonly api = inject(GroupsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly userService = inject(UserService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll();

  /**
   * A new id aborts the load that is running and starts another. A failure is caught and ends as
   * undefined, which keeps the resource out of its error state, where reading the value would
   * throw.
   */
  protected readonly loaded = resource({
    params: () => this.groupId(),
    loader: async ({ params: groupId, abortSignal }) => {
      try {
        return await this.api.getGroupDetails(groupId);
      } catch (error) {
        const headline = 'There was error loading group`s details.';
        // A load that was given up for another group fails in silence, as its message would appear
        // beside the wrong one.
        if (!abortSignal.aborted) this.vlmNotificationService.showFailure(headline, error);
        return undefined;
      }
    },
  });
  /** None until it has been loaded. */
  protected readonly group = this.loaded.value;
  /**
   * There is no value during a load either, so loading has to be ruled out before it counts as
   * failed.
   */
  protected readonly hasFailed = computed(() => !this.group() && !this.loaded.isLoading());
  protected readonly steps = steps;
  /** None until it is known how the user has left the last group. */
  protected readonly step = signal<Step | undefined>(undefined);

  constructor() {
    void this.restoreStep();
    const leave = () => this.onCancel.emit();
    const groupsService = inject(GroupsService);
    this.subscriptions['deleted'] = groupsService.subscribeGroupDeleted(leave);
    // The changes are laid over the loaded group: an edit with just an id and a name keeps the
    // notes. Edits of a group other than the shown one are ignored.
    this.subscriptions['edited'] = groupsService.subscribeGroupEdited((changes) => {
      const group = this.group();
      // Setting anything would end the load of another group.
      if (group?.id === changes.id) this.group.set({ ...group, ...changes });
    });
    // Read once, as the dashboard on which the group was opened. A later event with the same id
    // changes nothing, and without a dashboard at the start no change leads away.
    const { selectedLocation } = this.permissionsService;
    // A group belongs to its dashboard.
    this.subscriptions['location'] = this.permissionsService.subscribeLocationChanged(({ id }) => {
      if (selectedLocation && id !== selectedLocation.id) leave();
    });
  }

  /**
   * The side changes at once, without waiting for the choice to be stored.
   */
  protected setStep(step: Step): void {
    this.step.set(step);
    void this.userService.updateGroupsState({ isMembersMode: step === 'members' });
  }

  /**
   * Details are shown unless the stored state says members. The constructor cannot wait for this,
   * so the step stays undefined until the state has arrived.
   */
  private async restoreStep(): Promise<void> {
    const { isMembersMode } = await this.userService.getGroupsState();
    this.step.set(isMembersMode ? 'members' : 'details');
  }
}
