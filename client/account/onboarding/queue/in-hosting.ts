/*
 * Plain notice for a number whose SMS hosting is still under way. It has no inputs and no logic;
 * the onboarding queue shows it when the welcome card is not due.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'vlm-in-hosting',
  template: `
    <h1>Your number is currently being SMS hosted.</h1>
    <p>You can begin sending messages when the SMS hosting process completes.</p>
  `,
  styles: `
    :host {
      display: grid;
      max-width: 480px;
      gap: var(--space-3);
      margin: var(--space-7) auto;
      padding: 0 var(--space-4);
      color: var(--text-muted);
      text-align: center;
      text-wrap: balance;
    }

    h1 {
      color: var(--text);
      font-size: var(--text-xl);
    }
  `,
})
export class InHosting {}
