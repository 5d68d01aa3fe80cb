import type { OnInit } from '@angular/core';
import {
  Component,
  DestroyRef,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { PresetResponse } from '../../business/lookups/templates';
import { TEMPLATES_SELECTOR } from './templates-selector';

/** Loads the list of templates and shows it in its place. */
@Component({
  selector: 'vlm-templates-slot',
  template: `
    <ng-container #place />
    @if (state() === 'loading') {
      <p><i class="fal fa-spinner fa-spin" role="img" aria-label="Loading"></i></p>
    } @else if (state() === 'failed') {
      <p>The templates could not be loaded. Please try again.</p>
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 120px;
    }

    p {
      padding: var(--space-5) var(--space-4);
      color: var(--text-muted);
      text-align: center;
    }
  `,
})
export class TemplatesSlot implements OnInit {
  readonly locationId = input<number>();
  readonly isAttachmentsAllowed = input(false);
  readonly onSelect = output<PresetResponse>();

  protected readonly state = signal<'loading' | 'shown' | 'failed'>('loading');
  private readonly place = viewChild.required('place', { read: ViewContainerRef });
  private readonly load = inject(TEMPLATES_SELECTOR);
  private readonly destroyRef = inject(DestroyRef);

  async ngOnInit(): Promise<void> {
    try {
      const selector = await this.load();
      if (this.destroyRef.destroyed) return;
      this.place().createComponent(selector, {
        bindings: [
          inputBinding('locationId', this.locationId),
          inputBinding('isAttachmentsAllowed', this.isAttachmentsAllowed),
          outputBinding<PresetResponse>('onSelect', (template) => this.onSelect.emit(template)),
        ],
      });
      this.state.set('shown');
    } catch (error) {
      console.error('The list of templates cannot be loaded.', error);
      this.state.set('failed');
    }
  }
}
