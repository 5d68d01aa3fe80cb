/*
 * Lets the user pick a template from groups that stand as a strip above a searchable list.
 * Templates, folders and recent ids load for the location given as input and are joined into
 * groups, and the chosen group and the applied search then narrow the rows. All of this is derived
 * through signals, so a new location or a reload runs through by itself. Picking a template emits
 * it first and reports it as recent afterwards. The scroll position of the strip is measured after
 * rendering and while scrolling, to know whether either end is reached.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import type { AfterViewInit, ElementRef } from '@angular/core';
import {
  afterRenderEffect,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  resource,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { auditTime, fromEvent } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { PresetResponse } from '../../business/lookups/templates';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmSearch } from '../../kit/lists/search/vlm-search';
import { VlmShowMedia } from '../../kit/media/vlm-show-media';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { MergeFieldsService } from '../../composer/fields/merge-fields-service';
import { VlmLinksFieldsPipe } from '../../composer/fields/pipes/vlm-links-fields-pipe';
import { VlmMergeFieldsPipe } from '../../composer/fields/pipes/vlm-merge-fields-pipe';
import { VlmReviewFieldsPipe } from '../../composer/fields/pipes/vlm-review-fields-pipe';
import { UserMergeFieldsService } from '../../composer/fields/user-merge-fields-service';
import type { TemplatesSelector } from '../../composer/templates/templates-selector';
import { DrawnWhenSeen } from '../../kit/lists/drawn-when-seen';
import { PresetResponseDomainApiService } from '../api/preset-response-domain-api-service';
import { TemplateFoldersService } from '../folders/template-folders-service';
import { templateLists } from '../template-lists';
import type { TemplateSelectorGroup } from './template-group';
import { groupTemplates } from './template-group';
import { TemplateHintPipe } from './template-hint-pipe';
import { textMeasure } from './text-measure';

/** The list from which a composer takes a template. */
@Component({
  selector: 'vlm-templates-selector',
  imports: [
    AsyncPipe,
    DrawnWhenSeen,
    FormsModule,
    NgTemplateOutlet,
    TemplateHintPipe,
    VlmLinksFieldsPipe,
    VlmLoadFailed,
    VlmMergeFieldsPipe,
    VlmOneStop,
    VlmReviewFieldsPipe,
    VlmSearch,
    VlmShowMedia,
  ],
  templateUrl: './templates-selector.html',
  styleUrls: ['./template-option.scss', './templates-selector.scss'],
  host: { '[attr.aria-busy]': '!loaded()' },
})
export class TemplatesSelectorComponent implements AfterViewInit, TemplatesSelector {
  readonly locationId = input<LocationId>();
  readonly isAttachmentsAllowed = input(false);
  readonly onSelect = output<PresetResponse>();

  /** How far an arrow scrolls the strip, in pixels. */
  readonly navSpeed = 200;

  private readonly api = inject(PresetResponseDomainApiService);
  /**
   * Either service may be missing where the selector is used, and then it hides nothing.
   */
  private readonly fields = [
    inject(MergeFieldsService, { optional: true }),
    inject(UserMergeFieldsService, { optional: true }),
  ];
  private readonly navigationService = inject(NavigationService);
  private readonly templateFoldersService = inject(TemplateFoldersService);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private readonly subscriptions = unsubscribeAll();
  /**
   * Takes the input signal itself, so that the lists can follow a change of location.
   */
  private readonly lists = templateLists(this.locationId);
  protected readonly templates = this.lists.templates;
  private readonly recentIds = resource({
    params: this.locationId,
    // Without them the other groups are as good as before.
    loader: ({ params }) => this.api.getRecentResponses(params).catch(() => []),
    defaultValue: [],
  });
  /**
   * Waited for and reloaded together, because the groups are built from all three.
   */
  private readonly parts = [this.lists.templates, this.lists.folders, this.recentIds];
  /** The latest load has ended, whatever came of it. */
  protected readonly loaded = computed(() => !this.parts.some((part) => part.isLoading()));
  /** A host may have no use for templates with fields. */
  private readonly presetResponses = computed(() => {
    // Keeps the services that are present and want templates with fields hidden. If none is left,
    // every template passes the filter below.
    const hidden = this.fields.filter((service) => service?.hideMergeFieldTemplates);
    return this.templates
      .all()
      .filter(({ response }) => !hidden.some((service) => service?.stringHasMergeFields(response)));
  });
  /**
   * Built from the templates that the host can use, so hidden ones are missing in each group, also
   * in the one with all of them.
   */
  protected readonly wrappers = computed(() =>
    groupTemplates(this.presetResponses(), this.lists.folders.all(), this.recentIds.value(), textMeasure()),
  );
  /**
   * Falls back to "all" whenever loading starts or ends, since the chosen folder may not exist for
   * the new location or after a reload.
   */
  private readonly selectedCode = linkedSignal({ source: this.loaded, computation: () => 'all' });
  /**
   * Undefined when no group has the code, for example when the unassigned group has become empty.
   * The rows are then empty too.
   */
  protected readonly selectedWrapper = computed(() => this.wrappers().find(({ code }) => code === this.selectedCode()));

  /** What stands in the search box; it counts once it has been applied. */
  protected readonly searchText = signal('');
  /**
   * Kept apart from the text in the box, so that typing alone does not change the rows.
   */
  private readonly appliedSearch = signal('');
  /**
   * Upper and lower case count as the same, and a hit in either the name or the text is enough. An
   * empty search is contained in every text and therefore leaves the whole group.
   */
  protected readonly filteredPesetResponses = computed(() => {
    const text = this.appliedSearch().toLowerCase();
    return (this.selectedWrapper()?.responses ?? []).filter(
      ({ name, response }) => name.toLowerCase().includes(text) || response.toLowerCase().includes(text),
    );
  });
  protected readonly selectedResponse = signal<PresetResponse | undefined>(undefined);

  protected readonly canManageFolders = this.templateFoldersService.canManage;
  /**
   * Until the first measuring the strip counts as standing at its left end.
   */
  protected readonly onLeft = signal(true);
  protected readonly onRight = signal(false);

  constructor() {
    afterRenderEffect(() => {
      // Read just to make the effect depend on the groups: other groups change the strip's width,
      // and with it the ends, without any scrolling.
      this.wrappers();
      this.findEnds();
    });
  }

  ngAfterViewInit(): void {
    // The strip exists from this hook on. A scroll sends many events, and auditTime lets one
    // through 300 ms after the first, when the position is read anew.
    const scrolls$ = fromEvent(this.strip().nativeElement, 'scroll').pipe(auditTime(300));
    this.subscriptions['scroll'] = scrolls$.subscribe(() => this.findEnds());
  }

  filter(): void {
    this.appliedSearch.set(this.searchText());
  }

  clearSearch(): void {
    this.searchText.set('');
    this.filter();
  }

  /**
   * Also applies what stands in the search box, even if the user has not sent it yet.
   */
  protected selectWrapper({ code }: TemplateSelectorGroup): void {
    this.selectedCode.set(code);
    this.filter();
  }

  selectResponse(template: PresetResponse): void {
    // The mark and the handover come before the request, so neither waits for the server. If the
    // report fails, a warning in the console is all that follows.
    this.selectedResponse.set(template);
    this.onSelect.emit(template);
    this.api
      .setRecentResponse(template.id, template.locationId)
      .catch((error: unknown) => console.warn('The template will not be among the recent ones.', error));
  }

  goToTemplates(): void {
    this.navigationService.navigateToTemplates();
  }

  prev(): void {
    this.scroll(-this.navSpeed);
  }

  next(): void {
    this.scroll(this.navSpeed);
  }

  protected async manageFolders(): Promise<void> {
    // Reloads when the folder service answers that there is a reason to. Templates and recent ids
    // are included, and the choice of group returns to "all" with the new load.
    if (await this.templateFoldersService.manageFolders()) for (const part of this.parts) part.reload();
  }

  private scroll(left: number): void {
    // Moves relative to the present position, and the browser stops at the ends. The scroll events
    // that follow update both end signals.
    this.strip().nativeElement.scrollBy({ left, behavior: 'smooth' });
  }

  private findEnds(): void {
    const { scrollLeft, scrollWidth, clientWidth } = this.strip().nativeElement;
    // Leaves 10 pixels of tolerance at both ends. With a content of 1000 and a visible width of
    // 400, the left end holds up to 10 and the right end from above 590. A strip that fits
    // entirely counts as being at both ends.
    this.onLeft.set(scrollLeft <= 10);
    this.onRight.set(scrollLeft > scrollWidth - clientWidth - 10);
  }
}
