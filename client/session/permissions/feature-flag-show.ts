import type { OnChanges, OnDestroy, OnInit } from '@angular/core';
import { Directive, inject, input, TemplateRef, ViewContainerRef } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { AppBusService } from '../bus/app-bus-service';
import { FeatureFlagsService } from './feature-flags-service';

/** Shows its content only while the named feature is enabled; without a name, always. */
@Directive({ selector: '[featureFlagShow]' })
export class FeatureFlagShow implements OnChanges, OnInit, OnDestroy {
  readonly featureFlagShow = input<string>();
  readonly subscriptions = unsubscribeAll();

  private readonly appBusService = inject(AppBusService);
  private readonly flags = inject(FeatureFlagsService);
  private readonly template = inject(TemplateRef);
  private readonly container = inject(ViewContainerRef);
  private lastUpdate = 0;

  ngOnChanges(): void {
    void this.update();
  }

  ngOnInit(): void {
    this.subscriptions['permissions'] = this.appBusService.onPermissions$.subscribe(() => void this.update());
  }

  ngOnDestroy(): void {
    this.lastUpdate++;
  }

  private async update(): Promise<void> {
    const update = ++this.lastUpdate;
    const name = this.featureFlagShow();
    if (name && !this.flags.loaded) {
      this.container.clear();
      await this.flags.loadFeatureFlags();
      // A later update, asked while the flags were on their way, decides.
      if (update !== this.lastUpdate) return;
    }
    const isShown = !name || this.flags.isFeatureEnabled(name);
    if (!isShown) this.container.clear();
    else if (this.container.length === 0) this.container.createEmbeddedView(this.template);
  }
}
