import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

@Component({ selector: 'vlm-admin-portal', imports: [RouterOutlet], template: '<router-outlet />' })
export class AdminPortal {}
