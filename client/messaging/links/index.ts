// By itself, since the queue needs the rest of the feature and would load these with its first page.
export { ClickThroughDialogComponent } from './click-through-dialog';
export { VlmClickThroughPanel } from './vlm-click-through-panel';
