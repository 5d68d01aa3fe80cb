import { Component } from '@angular/core';

@Component({ selector: 'vlm-admin-home-page', template: '<h1>Home</h1>', host: { class: 'vlm-admin-page' } })
export class AdminHomePage {}
