/*
 * Tells signed-in staff that they lack access and offers two ways on: back to the start page, or
 * signing out through SignOutService to use another account. It is shown outside the portal's
 * frame, so it brings its own sign-out button.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { SignOutService } from './sign-out-service';

/** Where a request leads that the server has refused to this member of staff. */
@Component({
  selector: 'vlm-unauthorized-page',
  imports: [RouterLink, VlmButton2],
  template: `
    <h1>No Access</h1>
    <p>You are not allowed to see or do that. Ask an administrator, or sign in as somebody else.</p>
    <p><a routerLink="/admin">Go to the Start page</a></p>
    <vlm-button2 class="vlm-outline" (onClick)="signOutService.signOut()">Sign in as somebody else</vlm-button2>
  `,
  styleUrl: './notice-page.scss',
})
export class UnauthorizedPage {
  protected readonly signOutService = inject(SignOutService);
}
