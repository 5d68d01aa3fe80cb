import { AppConfig } from '../../core/config/app-config';

const { maxTotalSize, maxVideoSize } = AppConfig.media;
const KB = 1024;

/** By the media type, whatever the name of the file says. */
export function typeOf(file: File): string {
  return file.type.split('/').at(-1) ?? '';
}

/** What is taken where no feature sets limits of its own. */
export function commonTypes(isAllowVideo: boolean): string[] {
  return ['jpg', 'png', 'jpeg', 'gif', ...(isAllowVideo ? ['mp4'] : [])];
}

/** Why a file may not join others of the given size, where no feature sets limits of its own. */
export function findCommonFault(file: File, usedBytes: number, isAllowVideo: boolean): string | undefined {
  const type = typeOf(file);
  if (!commonTypes(isAllowVideo).includes(type)) {
    return isAllowVideo
      ? 'Only jpeg, jpg, gif, png or mp4 file types are allowed.'
      : 'Only jpeg, jpg, gif, or png image types are allowed.';
  }
  if (type === 'mp4' && file.size > maxVideoSize) {
    return `The maximum mp4 file size is ${Math.round(maxVideoSize / KB)}kB.`;
  }
  const left = maxTotalSize - usedBytes;
  if (file.size > left) {
    return `Total size of all files should be 5MB or less. You have ${Math.round(left / KB)}kB left.`;
  }
  return undefined;
}
