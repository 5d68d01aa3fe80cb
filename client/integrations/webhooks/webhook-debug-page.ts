import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { endOfDay, startOfDay, subDays } from 'date-fns';
import { map } from 'rxjs';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { VlmDatePicker } from '../../kit/inputs/pickers/date/vlm-date-picker';
import { VlmTimePicker3 } from '../../kit/inputs/pickers/time/vlm-time-picker3';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { pagedList } from '../../kit/lists/paged-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { WebhookDebugDetailsDialogComponent } from './webhook-debug-details-dialog';
import type { WebHookDebugData, WebHookInvocation } from './webhook-records';
import { creatorOf } from './webhook-records';
import { WebhooksApiService } from './webhooks-api-service';

interface Filter {
  statuses: readonly number[];
  isCustomTime: boolean;
  start: Date;
  end: Date;
}

/** Short enough to find the latest calls at once. */
function recent(): Filter {
  const now = new Date();
  return { statuses: [], isCustomTime: true, start: startOfDay(subDays(now, 2)), end: endOfDay(now) };
}

/** The day of the one, and the time of the other. */
function atTime(day: Date, time: Date): Date {
  const joined = new Date(day);
  joined.setHours(time.getHours(), time.getMinutes(), time.getSeconds(), time.getMilliseconds());
  return joined;
}

/** The calls that the service has made to a webhook's address. */
@Component({
  selector: 'vlm-webhook-debug-page',
  imports: [
    FormsModule,
    LocalDatePipe,
    RouterLink,
    VlmAreaHeader,
    VlmButton2,
    VlmCheckbox,
    VlmDatePicker,
    VlmListFrame,
    VlmListTable,
    VlmRadioButton,
    VlmTimePicker3,
  ],
  templateUrl: './webhook-debug-page.html',
  styleUrl: './webhook-debug-page.scss',
})
export class WebhookDebugPageComponent {
  /** The webhook's, from the address. */
  private readonly id = toSignal(inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('id')))));

  private readonly api = inject(WebhooksApiService);
  private readonly dialogService = inject(DialogService);

  protected readonly tabs = [
    { key: 'integrations', name: 'Integrations', link: '/app/integrations' },
    { key: 'api', name: 'API', link: '/app/integrations/api' },
  ];
  protected readonly codes = [
    { id: 2, name: '20x' },
    { id: 3, name: '30x' },
    { id: 4, name: '40x' },
    { id: 5, name: '50x' },
  ];
  protected readonly creatorOf = creatorOf;
  protected readonly edges = ['start', 'end'] as const;
  protected readonly isFilterOpen = signal(false);

  private readonly filter = signal<Filter>(recent());
  /** As it is being chosen. */
  protected readonly draft = signal<Filter>(this.filter());
  protected readonly invocations = pagedList<WebHookInvocation, number, Filter, WebHookDebugData>({
    owner: this.id,
    filter: this.filter,
    load: (id, { page, pageSize }, { statuses, isCustomTime, start, end }) =>
      this.api.getWebHookDebug(id, { page, pageSize, statuses, ...(isCustomTime ? { start, end } : {}) }),
    start: { field: '', sort: 'desc', pageSize: 25 },
    failure: 'There was error load Web hook invocations.',
  });
  protected readonly caption = computed(() => {
    const { statuses, isCustomTime } = this.filter();
    const codes = statuses.length || 'ALL';
    return `HTTP Response Code: (${codes}), Time (${isCustomTime ? 'Custom' : 'All'})`;
  });

  protected change(part: Partial<Filter>): void {
    this.draft.update((draft) => ({ ...draft, ...part }));
  }

  protected setCode(id: number, isChosen: boolean): void {
    const others = this.draft().statuses.filter((each) => each !== id);
    this.change({ statuses: isChosen ? [...others, id] : others });
  }

  protected setDay(edge: 'start' | 'end', day: Date | string | null): void {
    if (day instanceof Date) this.change({ [edge]: atTime(day, this.draft()[edge]) });
  }

  protected setTime(edge: 'start' | 'end', time: Date | null): void {
    if (time) this.change({ [edge]: atTime(this.draft()[edge], time) });
  }

  protected toggleFilter(): void {
    this.draft.set(this.filter());
    this.isFilterOpen.update((isOpen) => !isOpen);
  }

  protected apply(): void {
    this.filter.set(this.draft());
    this.isFilterOpen.set(false);
  }

  protected reset(): void {
    this.draft.set(recent());
    this.apply();
  }

  protected openDebugDetails(item: WebHookInvocation): void {
    void this.dialogService.ask(WebhookDebugDetailsDialogComponent, item, { size: 'l' });
  }
}
