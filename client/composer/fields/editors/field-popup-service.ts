/*
 * Builds a small panel by hand, creates the given editor in it and anchors it to the chip of a
 * field. Submitting, cancelling, a closing click, a hide through OpenPoppers and the abort signal
 * all settle one promise. Its cleanup then takes down listeners, panel and editor, whichever of
 * them came first. A result means that the user has submitted; undefined stands for all other
 * endings.
 */
import { DOCUMENT } from '@angular/common';
import {
  ApplicationRef,
  createComponent,
  EnvironmentInjector,
  inject,
  inputBinding,
  outputBinding,
  Service,
} from '@angular/core';
import { AnchoredPanel } from '../../../kit/popups/anchored-panel';
import { isClosingClick } from '../../../kit/popups/closing-click';
import { OpenPoppers } from '../../../kit/popups/open-poppers';
import { PopupStyles } from '../../../kit/popups/popup-styles';
import { StyleLoader } from '../../../kit/popups/style-loader';
import type { MergeFieldsEditRequest, MergeFieldsEditResult } from '../merge-field-item';
import type { FieldEditor } from '../merge-fields-edit-service';

/** Shows the editor of one field beside its chip. */
@Service()
export class FieldPopupService {
  private readonly applicationRef = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly openPoppers = inject(OpenPoppers);

  constructor() {
    inject(StyleLoader).load(PopupStyles);
  }

  /** Settles when the user has decided, or has turned to something else; `signal` takes the editor away. */
  show(
    chip: HTMLElement,
    { component, width, height }: FieldEditor,
    request: MergeFieldsEditRequest,
    signal: AbortSignal,
  ): Promise<MergeFieldsEditResult | undefined> {
    const wrapper = this.document.createElement('div');
    const inner = this.document.createElement('div');
    wrapper.className = 'vlm-popper vlm-popover-opened';
    inner.className = 'vlm-popper-inner';
    inner.style.width = `min(${width}px, 100vw - 2 * var(--space-2))`;
    inner.style.maxHeight = `min(${height}px, var(--vlm-popper-room))`;
    wrapper.append(inner);
    // The editable text around the chip. It also gets the focus back at the end.
    const surface = chip.closest<HTMLElement>('[role=textbox]');
    // Inside the dialog around the message, if there is one, which would take the focus back.
    surface?.after(wrapper);

    // Taken out of the promise because several handlers need it. The first call counts, and later
    // ones change nothing.
    let resolve!: (answer?: MergeFieldsEditResult) => void;
    const answer = new Promise<MergeFieldsEditResult | undefined>((settle) => (resolve = settle));
    const editor = createComponent(component, {
      environmentInjector: this.environmentInjector,
      bindings: [
        inputBinding('request', () => request),
        outputBinding('onSubmit', resolve),
        outputBinding('onCancel', () => resolve()),
      ],
    });
    inner.append(editor.location.nativeElement as HTMLElement);
    this.applicationRef.attachView(editor.hostView);
    // Renders the editor now, since its input must exist before it can be given the focus below.
    editor.changeDetectorRef.detectChanges();

    const panel = new AnchoredPanel(chip, wrapper, () => ({
      placement: 'top-start',
      strategy: 'fixed',
      modifiers: [],
    }));
    // Hiding merely settles the promise; the removal itself follows in the cleanup.
    const popper = { wrapper, hide: () => resolve() };
    const onClick = ({ target }: Event) => {
      if (isClosingClick(target as Element, chip, wrapper, false)) popper.hide();
    };
    panel.show();
    this.openPoppers.add(popper);
    this.document.addEventListener('click', onClick);
    signal.addEventListener('abort', popper.hide);
    inner.querySelector('input')?.focus();

    // Runs on each way out, so the document keeps no click listener of a closed editor.
    return answer.finally(() => {
      this.document.removeEventListener('click', onClick);
      this.openPoppers.remove(popper);
      // Has to be asked before the wrapper goes, as removing it loses the focus. If the user has
      // already moved on to another element, the focus stays there.
      const hadFocus = wrapper.contains(this.document.activeElement);
      panel.hide();
      editor.destroy();
      wrapper.remove();
      if (hadFocus) surface?.focus();
    });
  }
}
