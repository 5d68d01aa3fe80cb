import { Component, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { Sample } from '../sample';

const long =
  'The file "Recall list, Mondays and Thursdays, all three practices.csv" holds 214 rows without a telephone number. ' +
  'They were left out; the other 1,986 contacts have been added to the group.';

@Component({
  selector: 'vlm-showcase-toasts',
  imports: [Sample, VlmButton2],
  template: `
    <vlm-sample name="VlmNotificationService">
      <vlm-button2 class="vlm-outline" (onClick)="toasts.showSuccess('Contact saved.')">showSuccess</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="toasts.showInfo('You are now working in Harbor Kids.')"
        >showInfo</vlm-button2
      >
      <vlm-button2 class="vlm-outline" (onClick)="toasts.showError('The contact could not be saved.')"
        >showError</vlm-button2
      >
      <vlm-button2
        class="vlm-outline"
        (onClick)="
          toasts.showError2('There was error loading messages.', { data: { message: 'The service is busy.' } })
        "
        >showError2</vlm-button2
      >
      <vlm-button2
        class="vlm-outline"
        (onClick)="toasts.showErrorWithPhone('There was a problem retrieving available phone numbers.')"
        >showErrorWithPhone</vlm-button2
      >
      <vlm-button2 class="vlm-outline" (onClick)="toasts.showInfo(long, 'Import finished')">A long text</vlm-button2>
    </vlm-sample>
    <vlm-sample name="In a container of the page">
      <vlm-button2 class="vlm-outline" (onClick)="toasts.showError('Only csv files.', '', { toastContainer: place })"
        >toastContainer</vlm-button2
      >
      <div #place></div>
    </vlm-sample>
  `,
})
export class Toasts {
  protected readonly toasts = inject(VlmNotificationService);
  protected readonly long = long;
}
