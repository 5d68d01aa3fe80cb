import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

const phones = /Android|webOS|iPhone|iPad|iPod|BlackBerry|IEMobile|Opera Mini/i;

@Component({
  selector: 'vlm-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
})
export class WebRoot {
  constructor() {
    const { classList } = document.documentElement;
    classList.add('web');
    if (phones.test(navigator.userAgent)) classList.add('on-mobile');
  }
}
