import type { UploadedMedia } from '../../business/media/media-item';

/** A picture of that size, drawn here so that the page needs no files. */
export function samplePicture(width: number, height: number, hue: number): UploadedMedia {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">` +
    `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="hsl(${hue} 50% 80%)"/>` +
    `<stop offset="1" stop-color="hsl(${hue + 40} 45% 45%)"/></linearGradient></defs>` +
    `<rect width="100%" height="100%" fill="url(#g)"/><circle cx="50%" cy="50%" r="15%" fill="white" opacity=".5"/></svg>`;
  return { url: `data:image/svg+xml,${encodeURIComponent(svg)}`, mimeType: 'image/svg+xml' };
}

const pdf =
  '%PDF-1.1\n1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj\n2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj\n' +
  '3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 300 200]>>endobj\ntrailer<</Root 1 0 R>>';

export function sampleDocument(): UploadedMedia {
  return { url: `data:application/pdf;base64,${btoa(pdf)}`, mimeType: 'application/pdf' };
}

/** A second of moving colour. */
export async function sampleVideo(): Promise<UploadedMedia> {
  const canvas = document.createElement('canvas');
  canvas.width = 640;
  canvas.height = 360;
  const context = canvas.getContext('2d');
  const recorder = new MediaRecorder(canvas.captureStream(25));
  const done = new Promise<Blob>((resolve) => (recorder.ondataavailable = ({ data }) => resolve(data)));
  recorder.start();
  for (let step = 0; context && step < 25; step++) {
    context.fillStyle = `hsl(${180 + step * 4} 50% 50%)`;
    context.fillRect(0, 0, canvas.width, canvas.height);
    await new Promise((resolve) => setTimeout(resolve, 40));
  }
  recorder.stop();
  return { url: URL.createObjectURL(await done), mimeType: 'video/mp4' };
}
