import { Component, input } from '@angular/core';

/** Stands in the place of an empty list. */
@Component({ selector: 'vlm-queue-no-messages', template: 'No conversations' })
export class QueueNoMessagesComponent {
  readonly filtered = input(false);
}
