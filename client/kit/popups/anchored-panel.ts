import type { Middleware, Placement, Strategy } from '@floating-ui/dom';
import { arrow, autoUpdate, computePosition, flip, hide, offset, shift, size } from '@floating-ui/dom';

export type { Placement, Strategy } from '@floating-ui/dom';

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}
/** The shift along the host and the distance from it, in pixels. */
export type PanelOffset = [skidding: number, distance: number];
export type PanelOffsetFunction = (placement: Placement, host: Box, panel: Box) => PanelOffset;

interface Bounds {
  /** The panel lies above the page, where only the window bounds it, so these two change nothing. */
  boundary?: unknown;
  rootBoundary?: 'viewport' | 'document';
}

/** One rule of how a panel is placed. Panels turn to the other side and stay in the window unless told otherwise. */
export type Modifier =
  | { name: 'offset'; options: { offset: PanelOffset | PanelOffsetFunction } }
  | { name: 'flip'; enabled?: boolean; options?: Bounds }
  | {
      name: 'preventOverflow';
      enabled?: boolean;
      /** Along the host's side, and across it, which may cover the host. */
      options?: Bounds & { mainAxis?: boolean; altAxis?: boolean };
    };

export interface PanelSettings {
  placement: Placement;
  strategy: Strategy;
  /** In any order; of several with one name the last holds. */
  modifiers: readonly Modifier[];
}

const WINDOW_MARGIN = 8;
const LEAST_HEIGHT = 120;

function steps(modifiers: readonly Modifier[], arrowElement?: Element | null): Middleware[] {
  const find = <N extends Modifier['name']>(name: N) =>
    modifiers.findLast((modifier): modifier is Extract<Modifier, { name: N }> => modifier.name === name);
  const result: Middleware[] = [];

  const shiftBy = find('offset')?.options.offset ?? [0, 0];
  result.push(
    offset(({ placement, rects }) => {
      const [crossAxis, mainAxis] =
        typeof shiftBy === 'function' ? shiftBy(placement, rects.reference, rects.floating) : shiftBy;
      return { crossAxis, mainAxis };
    }),
  );
  if (find('flip')?.enabled !== false) {
    result.push(
      flip(({ initialPlacement }) => ({
        padding: WINDOW_MARGIN,
        // A panel beside its host that is too low or too high is moved, which takes no other side.
        crossAxis: 'alignment',
        // On a phone there may be room on neither side of the host.
        fallbackAxisSideDirection: /^(left|right)/.test(initialPlacement) ? 'start' : 'none',
      })),
    );
  }
  const keepInside = find('preventOverflow');
  if (keepInside?.enabled !== false) {
    const { mainAxis = true, altAxis = false } = keepInside?.options ?? {};
    result.push(shift({ padding: WINDOW_MARGIN, mainAxis, crossAxis: altAxis }));
  }
  result.push(
    size({
      padding: WINDOW_MARGIN,
      apply: ({ availableHeight, elements }) => {
        const room = Math.max(Math.floor(availableHeight), LEAST_HEIGHT);
        elements.floating.style.setProperty('--vlm-popper-room', `${room}px`);
      },
    }),
  );
  if (arrowElement) result.push(arrow({ element: arrowElement, padding: WINDOW_MARGIN }));
  result.push(hide());
  return result;
}

/** An element that hangs from a host and follows it while shown, in the browser's layer above the whole page. */
export class AnchoredPanel {
  isShown = false;
  /** The side on which the panel really lies. */
  placement?: Placement;
  private stopFollowing?: () => void;

  constructor(
    private readonly host: Element,
    private readonly element: HTMLElement,
    private readonly settings: () => PanelSettings,
    private readonly arrowElement?: HTMLElement,
  ) {
    element.setAttribute('popover', 'manual');
    element.style.display = 'none';
  }

  /** After the given control the keyboard comes to the panel, wherever that stands in the page. */
  show(source?: HTMLElement | null): void {
    if (this.isShown) return;
    this.isShown = true;
    this.element.style.display = '';
    // Absent where nothing is drawn, as in unit tests.
    this.element.showPopover?.(source ? { source } : undefined);
    this.stopFollowing = autoUpdate(this.host, this.element, () => void this.update());
  }

  hide(): void {
    if (!this.isShown) return;
    this.isShown = false;
    this.stopFollowing?.();
    this.element.hidePopover?.();
    this.element.style.display = 'none';
  }

  async update(): Promise<void> {
    if (!this.isShown) return;
    const { placement, strategy, modifiers } = this.settings();
    this.element.style.position = strategy;
    const middleware = steps(modifiers, this.arrowElement);
    const restoreScrolling = this.unfold();
    const place = await computePosition(this.host, this.element, { placement, strategy, middleware });
    restoreScrolling();
    this.placement = place.placement;
    this.element.style.left = `${Math.round(place.x)}px`;
    this.element.style.top = `${Math.round(place.y)}px`;
    this.element.dataset['placement'] = place.placement;
    this.element.toggleAttribute('data-host-hidden', !!place.middlewareData.hide?.referenceHidden);
    const { x, y } = place.middlewareData.arrow ?? {};
    if (x !== undefined) this.arrowElement?.style.setProperty('translate', `${x}px 0`);
    else if (y !== undefined) this.arrowElement?.style.setProperty('translate', `0 ${y}px`);
  }

  /** A panel that was made to fit its last place would seem to have room there, so its whole height is to be measured. */
  private unfold(): () => void {
    const scrolled = [...this.element.querySelectorAll('*')]
      // A long list skips what is out of sight, and would have to lay it out for its answer.
      .filter((element) => element.checkVisibility?.({ contentVisibilityAuto: true }))
      .map((element) => ({ element, scrollTop: element.scrollTop }))
      .filter(({ scrollTop }) => scrollTop > 0);
    this.element.style.setProperty('--vlm-popper-room', '100vh');
    return () => {
      for (const { element, scrollTop } of scrolled) element.scrollTop = scrollTop;
    };
  }
}
