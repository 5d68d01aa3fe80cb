/*
 * Shows the account's key for Zapier and, where the deployment names a widget script, a frame with
 * ready-made connections. The script's address gets its settings as query parameters and then
 * travels in the fragment of a local page, which the frame opens. The sandbox omits
 * allow-same-origin, so the framed page has an opaque origin and cannot reach this application's
 * document or storage. Popups may leave the sandbox, so that pages opened from the frame work as
 * ordinary ones.
 */
import { Component, computed, inject } from '@angular/core';
import type { SafeResourceUrl } from '@angular/platform-browser';
import { DomSanitizer } from '@angular/platform-browser';
import { AppConfig } from '../../core/config/app-config';
import { deployment } from '../../core/config/deployment';
import { linkTo } from '../../core/navigation/page-links';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ApiKeyBox } from '../webhooks/api-key-box';
import { WebhooksApiService } from '../webhooks/webhooks-api-service';

/** The page around Zapier's widget, whose script it takes from its address. */
function frameOf(widget: string): string {
  // Needs an absolute address, since the URL constructor throws on a relative one. Using set
  // replaces a parameter of the same name that the address already has, where append would add a
  // second.
  const address = new URL(widget);
  address.searchParams.set('services', 'velmora');
  address.searchParams.set('limit', '20');
  address.searchParams.set('html_id', 'vlm-zapier-container');
  // Encoding keeps the whole address together as one fragment: its "&" becomes "%26" and its "?"
  // becomes "%3F". A browser does not send the fragment with the request for the page.
  return `vlm-assets/widgets/zapier.html#${encodeURIComponent(address.href)}`;
}

/** Connects Velmora with other apps by ready-made connections of Zapier. */
@Component({
  selector: 'vlm-zapier-page',
  imports: [ApiKeyBox, VlmAreaHeader, VlmContentSpinner],
  template: `
    <vlm-area-header name="Integrations" selected="zapier" [tabs]="tabs" />
    <div class="vlm-page">
      <section class="vlm-card">
        <h2><i class="fas fa-bolt" aria-hidden="true"></i> Zapier</h2>
        <p>
          Our Zapier integration lets you connect Velmora with 5,000+ other online apps. Choose from our most popular
          Zaps below, or <a target="_blank" rel="noopener" [href]="createLink">create your own</a>. Need help creating a
          Zap?
          <a target="_blank" rel="noopener" [href]="guideLink">View our guide to Zapier integrations</a>
        </p>
        <vlm-api-key-box [apiKey]="accountKeySettings.value()?.accountApiKey" />
        <vlm-content-spinner local [show]="accountKeySettings.isLoading()" />
      </section>
      @if (widget(); as source) {
        <iframe
          title="Zaps for Velmora"
          sandbox="allow-scripts allow-popups allow-popups-to-escape-sandbox"
          [src]="source"
        ></iframe>
      }
    </div>
  `,
  styles: `
    iframe {
      width: 100%;
      height: 900px;
      margin-top: var(--space-5);
      border: 0;
    }
  `,
})
export class ZapierPageComponent {
  private readonly api = inject(WebhooksApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly sanitizer = inject(DomSanitizer);

  protected readonly tabs = [linkTo('integrations'), linkTo('zapier')];
  protected readonly createLink = deployment.links.zapierDirectory;
  protected readonly guideLink = `${AppConfig.zentoriaLink}/zapier`;
  /**
   * The owner is given as a function, so the account's id is read when it is called and not when
   * this field is built. Until the settings have come, the template passes an undefined key to the
   * box.
   */
  protected readonly accountKeySettings = loadedRecord({
    owner: () => this.permissionsService.accountId,
    load: () => this.api.getAccountZapierSettings(),
    failure: 'There was error loading Account settings.',
  });
  /** Only where the deployment names the widget. */
  protected readonly widget = computed<SafeResourceUrl | undefined>(() => {
    const { zapier } = deployment.scripts;
    if (!zapier) return undefined;
    // Angular refuses a plain string as a frame's source. Since this call skips that check, the
    // address must come from the deployment's settings and the fixed path alone, never from what a
    // user enters.
    return this.sanitizer.bypassSecurityTrustResourceUrl(frameOf(zapier));
  });
}
