import { DestroyRef, DOCUMENT, inject, SecurityContext, Service } from '@angular/core';
import type { SafeHtml } from '@angular/platform-browser';
import { DomSanitizer } from '@angular/platform-browser';
import { keepNumbersWhole } from './keep-numbers-whole';
import { findLinks, mayHoldLinks } from './link-finder';

const linkClass = 'vlm-message-hyperlink';
const openable = /^(?:https?|ftps?|mailto):/i;

/** Turns message texts, which anybody may have written, into markup with line breaks and links. */
@Service()
export class MessageMarkupService {
  private readonly document = inject(DOCUMENT);
  private readonly sanitizer = inject(DomSanitizer);

  constructor() {
    // Messages stand in rows that open on a click or Enter; a link in them opens only itself.
    const keepFromRow = (event: Event) => {
      if (event instanceof KeyboardEvent && event.key !== 'Enter') return;
      if (event.target instanceof Element && event.target.closest(`.${linkClass}`)) event.stopPropagation();
    };
    const types = ['click', 'keydown', 'keyup'];
    for (const type of types) this.document.addEventListener(type, keepFromRow, true);
    inject(DestroyRef).onDestroy(() => {
      for (const type of types) this.document.removeEventListener(type, keepFromRow, true);
    });
  }

  /** `escape` shows markup in the text as it was typed; without it, harmless markup takes effect. */
  process(text: string, mode: string | undefined, title: string | undefined, escape: boolean): SafeHtml {
    // The ampersand goes first, or it would be escaped twice.
    let markup = escape ? text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;') : text;
    if (mode !== 'singleLine') markup = markup.replace(/\r\n?|\n/g, '<br>');
    // Escaped text holds no markup but the line breaks; sanitising it as well would take four times as long.
    const safe = escape ? markup : (this.sanitizer.sanitize(SecurityContext.HTML, markup) ?? '');
    const isLinkless = escape && !mayHoldLinks(text);
    return this.sanitizer.bypassSecurityTrustHtml(keepNumbersWhole(isLinkless ? safe : this.addLinks(safe, title)));
  }

  private addLinks(markup: string, title: string | undefined): string {
    const template = this.document.createElement('template');
    template.innerHTML = markup;
    const walker = this.document.createTreeWalker(template.content, NodeFilter.SHOW_TEXT);
    const texts: Text[] = [];
    while (walker.nextNode()) texts.push(walker.currentNode as Text);
    for (const text of texts) if (!text.parentElement?.closest('a')) this.linkAddresses(text);

    for (const link of template.content.querySelectorAll('a')) {
      if (!openable.test(link.getAttribute('href') ?? '')) {
        link.replaceWith(...link.childNodes);
        continue;
      }
      link.className = linkClass;
      link.target = '_blank';
      link.rel = 'noopener noreferrer';
      if (title) link.title = title;
    }
    return template.innerHTML;
  }

  private linkAddresses(text: Text): void {
    // From the last to the first, so that the positions of the earlier ones hold.
    for (const { index, lastIndex, url } of findLinks(text.data).reverse()) {
      const address = text.splitText(index);
      address.splitText(lastIndex - index);
      const link = this.document.createElement('a');
      link.setAttribute('href', url);
      address.replaceWith(link);
      link.append(address);
    }
  }
}
