import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

@Component({
  selector: 'vlm-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
})
export class WebRoot {}
