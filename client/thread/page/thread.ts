import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { NavigationService } from '../../core/navigation/navigation-service';
import { ThreadBodyComponent } from '../body/thread-body';

/** One conversation as a page of its own. */
@Component({
  selector: 'vlm-thread',
  imports: [ThreadBodyComponent],
  template: '<vlm-thread-body [contactId]="customerGuidId()" (onQueue)="goToQueue()" />',
  styles: ':host { display: block; height: 100%; }',
})
export class ThreadComponent {
  private readonly navigationService = inject(NavigationService);
  /** The contact's id, from the address. */
  readonly customerGuidId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => params.get('contactId') ?? undefined)),
  );

  goToQueue(): void {
    this.navigationService.returnToQueue();
  }
}
