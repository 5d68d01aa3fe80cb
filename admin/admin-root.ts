import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

@Component({
  selector: 'vlm-admin-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
})
export class AdminRoot {}
