import { Component } from '@angular/core';

/** The conversations of the current dashboard. */
@Component({ selector: 'vlm-queue-page', template: 'Queue' })
export class QueuePageComponent {}
