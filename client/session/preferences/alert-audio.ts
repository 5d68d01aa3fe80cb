import { DOCUMENT, inject, InjectionToken } from '@angular/core';

/** Plays the alert. Safari lets a page play by itself only with an element that a click has loaded once. */
export const ALERT_AUDIO = new InjectionToken<HTMLAudioElement>('ALERT_AUDIO', {
  factory: () => {
    const document = inject(DOCUMENT);
    const audio = document.createElement('audio');
    document.addEventListener('click', () => audio.load(), { once: true });
    return audio;
  },
});
