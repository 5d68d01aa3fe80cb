import type { AppUpdater, Logger, ProgressInfo } from 'electron-updater';

const installDelay = 5000;

/** Tells the user how far an update is, and installs it once it is there. */
export function followUpdater(
  updater: Pick<AppUpdater, 'on' | 'quitAndInstall'>,
  log: Logger,
  sendStatusToWindow: (text: string, removeAfterDelay?: boolean) => void,
): void {
  updater.on('checking-for-update', () => sendStatusToWindow('Checking for update...'));
  updater.on('update-available', (update) => {
    log.info(`update-available: ${JSON.stringify(update)}`);
    sendStatusToWindow(`Update available. Version: ${update.version}`);
  });
  updater.on('update-not-available', (update) => {
    log.info(`update-not-available: ${JSON.stringify(update)}`);
    sendStatusToWindow('Update not available.', true);
  });
  // An update that was not signed by its maker ends here as well.
  updater.on('error', () => sendStatusToWindow('Error in auto-updater.', true));
  updater.on('download-progress', (progress?: ProgressInfo) => {
    log.info(progress ? `Progress Info: ${JSON.stringify(progress)}` : 'The progress information is missing.');
    sendStatusToWindow(`Download progress...${progress ? `${Math.round(progress.percent)}%` : ''}`, false);
  });
  updater.on('update-downloaded', () => {
    sendStatusToWindow('Update downloaded; will install in 5 seconds');
    setTimeout(() => updater.quitAndInstall(), installDelay);
  });
}
