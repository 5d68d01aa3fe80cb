import { DOCUMENT, inject, Service } from '@angular/core';
import type { RouterStateSnapshot } from '@angular/router';
import { TitleStrategy } from '@angular/router';

/** The one place that sets the window's title: the page's with the program's name, or a notice for as long as it lasts. */
@Service()
export class PageTitleService extends TitleStrategy {
  private readonly document = inject(DOCUMENT);
  private program = 'Velmora';
  private page?: string;
  private notice?: string;

  /** Each page that opens brings the title of its route. */
  override updateTitle(snapshot: RouterStateSnapshot): void {
    this.setPage(this.buildTitle(snapshot));
  }

  setPage(title: string | undefined): void {
    this.page = title;
    this.show();
  }

  setProgram(name: string): void {
    this.program = name;
    this.show();
  }

  /** Without a text the title is the page's own again. */
  setNotice(text?: string): void {
    this.notice = text;
    this.show();
  }

  private show(): void {
    this.document.title = this.notice ?? [this.page, this.program].filter(Boolean).join(' – ');
  }
}
