import { Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject, input, output, resource, signal } from '@angular/core';
import type { AfterViewInit } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { Modifier, Placement, Strategy } from './anchored-panel';
import { EmojiSourceService } from './emoji-source-service';
import { VlmDropdownMenuService } from './vlm-dropdown-menu-service';
import { VlmPopper } from './vlm-popper';
import { VlmPopperIgnore } from './vlm-popper-ignore';
import { VlmPopperService } from './vlm-popper-service';
import { VlmLoadFailed } from '../requests/vlm-load-failed';

/** An icon button that opens the emoji picker, which stays open while emoji are picked. */
@Component({
  selector: 'vlm-emoji-popup',
  imports: [VlmLoadFailed, VlmPopper, VlmPopperIgnore],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './vlm-emoji-popup.html',
  styleUrl: './vlm-emoji-popup.scss',
})
export class VlmEmojiPopup implements AfterViewInit {
  readonly icon = input<string>();
  readonly position = input<Strategy>('absolute');
  readonly buttonPopupPlacement = input<Placement>('top-end');
  readonly options = input<readonly Modifier[]>([
    { name: 'preventOverflow', options: { mainAxis: true, rootBoundary: 'document' } },
  ]);
  readonly emojiPopupId = input<string>();

  readonly onToggle = output<boolean>();
  readonly addEmoji = output<{ native: string }>();

  readonly isOpened = signal(false);
  readonly popoverId = computed(() => this.emojiPopupId() || this.ownId);
  protected readonly source = resource({
    params: () => this.isOpened() || undefined,
    loader: () => this.emojiSourceService.load(),
  });
  private readonly emojiSourceService = inject(EmojiSourceService);
  private readonly vlmPopperService = inject(VlmPopperService);
  private readonly vlmDropdownMenuService = inject(VlmDropdownMenuService, { optional: true });
  private readonly ownId = this.vlmPopperService.createRandomId('vlmEmojiPopover');
  private readonly subscriptions = unsubscribeAll<'menu'>();

  ngAfterViewInit(): void {
    // The picker is there now and hears of a request that was made before.
    this.subscriptions.menu = this.vlmDropdownMenuService?.follow(this.popoverId(), this);
  }

  open(): void {
    this.vlmPopperService.showPopper(this.popoverId(), true);
  }

  close(): void {
    this.vlmPopperService.showPopper(this.popoverId(), false);
  }

  toggle(isShown: boolean): void {
    this.isOpened.set(isShown);
    this.onToggle.emit(isShown);
  }

  onAddEmoji(event: Event): void {
    const { unicode } = (event as CustomEvent<{ unicode: string }>).detail;
    this.addEmoji.emit({ native: unicode });
  }
}
