import { Component, input, output } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmSpinner } from '../dialogs/spinners/vlm-spinner';
import { VlmPopperTooltip } from '../popups/vlm-popper-tooltip';
import { TakeFiles } from './take-files';

/** Where attachments come from: dropped, chosen, or on a phone from its camera, library and files. */
@Component({
  selector: 'vlm-attachment-drop',
  imports: [TakeFiles, VlmPopperTooltip, VlmSpinner],
  templateUrl: './vlm-attachment-drop.html',
  styleUrl: './vlm-attachment-drop.scss',
})
export class VlmAttachmentDrop {
  /** For the file chooser. */
  readonly accept = input('');
  /** For the user. */
  readonly fileTypes = input('');
  readonly tooltipText = input<string>();
  readonly isNative = input(false);
  readonly isLoading = input(false);

  readonly onFiles = output<File[]>();
  readonly takePhoto = output();
  readonly browsePicture = output();
  readonly browseFiles = output();

  protected readonly helpLink = `${AppConfig.zentoriaLink}/sending-an-image`;
}
