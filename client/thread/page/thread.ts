import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import type { ThreadContact } from '../../business/contacts/thread-contact';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PageTitleService } from '../../core/navigation/page-title-service';
import { ThreadBodyComponent } from '../body/thread-body';

/** One conversation as a page of its own. */
@Component({
  selector: 'vlm-thread',
  imports: [ThreadBodyComponent],
  template: `
    <h1 class="vlm-visually-hidden">{{ heading() }}</h1>
    <vlm-thread-body
      [contactId]="customerGuidId()"
      [contactName]="contactName()"
      (customerDetailsLoaded)="customerDetailsLoaded($event)"
      (onQueue)="goToQueue()"
    />
  `,
  styles: ':host { display: block; height: 100%; }',
})
export class ThreadComponent {
  private readonly navigationService = inject(NavigationService);
  private readonly pageTitleService = inject(PageTitleService);
  protected readonly heading = signal('Conversation');
  /** The contact's id, from the address. */
  readonly customerGuidId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => params.get('contactId') ?? undefined)),
  );
  protected readonly contactName = computed(() => {
    // The browser has another state for each address.
    this.customerGuidId();
    return this.navigationService.threadState.contactName;
  });

  /** Several conversations can be open side by side in the browser. */
  customerDetailsLoaded({ displayName, displayPhoneNumber }: ThreadContact): void {
    this.heading.set(displayName || displayPhoneNumber);
    this.pageTitleService.setPage(this.heading());
  }

  goToQueue(): void {
    this.navigationService.returnToQueue();
  }
}
