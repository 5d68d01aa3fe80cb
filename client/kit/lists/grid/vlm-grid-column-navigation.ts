/*
 * Listens to the row clicks that the grid's service passes on and opens an address when the click
 * fell on its own cell. Every such directive in a grid hears every click and compares the two
 * indexes. Enter is turned into a click on the host, so the keyboard takes the same way as the
 * mouse.
 */
import type { OnInit } from '@angular/core';
import { Directive, ElementRef, inject, input } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../../core/navigation/navigation-service';
import type { GridRowClick } from './grid-records';
import { VlmGridService } from './vlm-grid-service';

/** Makes the whole cell around an element a way to another page. */
@Directive({
  selector: '[vlmGridColumnNavigation]',
  host: { role: 'link', tabindex: '0', '(keydown.enter)': 'host.click()' },
})
export class VlmGridColumnNavigation implements OnInit {
  readonly vlmGridColumnNavigation = input.required<string>();
  readonly rowIndex = input.required<number>();
  /**
   * Counts hidden columns too, so it should come from the cell template's context.
   */
  readonly columnIndex = input.required<number>();

  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly subscriptions = unsubscribeAll<'rowClick'>();
  private readonly navigationService = inject(NavigationService);
  private readonly vlmGridService = inject(VlmGridService);

  ngOnInit(): void {
    // This listens to the service, not to the grid's output, so it does not make isClickable true.
    this.subscriptions.rowClick = this.vlmGridService.subscribeOnRowClick((click) => this.onRowClick(click));
  }

  /** The address to open; directives that know more than an address build it here. */
  protected recreateNavigationLink(): string {
    return this.vlmGridColumnNavigation();
  }

  private onRowClick({ rowIndex, columnIndex }: GridRowClick): void {
    if (rowIndex !== this.rowIndex() || columnIndex !== this.columnIndex()) return;
    // The address is built at the click, from the inputs' current values.
    void this.navigationService.navigateByUrl(this.recreateNavigationLink());
  }
}
