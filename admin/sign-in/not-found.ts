/*
 * Tells the visitor that no route matched the address and links to '/admin', from where the router
 * goes on to the home section.
 */
import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';

@Component({
  selector: 'vlm-not-found',
  imports: [RouterLink],
  template: `
    <h1>Page Not Found</h1>
    <p>We couldn't find a page for that URL.</p>
    <p><a routerLink="/admin">Click here to go to the Start page</a></p>
  `,
  styleUrl: './notice-page.scss',
})
export class NotFoundPage {}
