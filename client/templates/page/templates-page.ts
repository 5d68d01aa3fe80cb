import { Component } from '@angular/core';

/** The dashboard's message templates in their folders. */
@Component({ selector: 'vlm-templates-page', template: 'Templates' })
export class TemplatesPageComponent {}
