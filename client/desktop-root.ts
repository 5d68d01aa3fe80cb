import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

@Component({
  selector: 'vlm-el-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
})
export class DesktopRoot {}
