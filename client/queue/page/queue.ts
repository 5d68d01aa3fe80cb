import { Component } from '@angular/core';
import { QueuePageComponent } from './queue-page';

/** The queue's route. */
@Component({ selector: 'vlm-queue', imports: [QueuePageComponent], template: '<vlm-queue-page />' })
export class QueueComponent {}
