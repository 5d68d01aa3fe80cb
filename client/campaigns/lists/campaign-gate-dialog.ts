import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { P2pNotHighVolume } from './campaign-gate';

/** Tells whoever wants to create a campaign what the current dashboard lacks for it. */
@Component({
  selector: 'vlm-p2p-not-high-volume-dialog',
  imports: [P2pNotHighVolume, dialogParts],
  template: `
    <vlm-dialog3-header header="New Campaign" />
    <vlm-dialog3-body><vlm-p2p-not-high-volume /></vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Close" />
  `,
})
export class P2pNotHighVolumeDialogComponent extends DialogBase<undefined, never> {}
