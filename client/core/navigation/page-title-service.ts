import { DOCUMENT, inject, Service } from '@angular/core';
import type { RouterStateSnapshot } from '@angular/router';
import { TitleStrategy } from '@angular/router';

/** The one place that sets the window's title: the page's with the program's name, unless there is something to tell. */
@Service()
export class PageTitleService extends TitleStrategy {
  private readonly document = inject(DOCUMENT);
  private program = 'Velmora';
  private page?: string;
  private notice?: string;
  private alert?: string;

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

  /** What the program has to say about itself, until it is called without a text. */
  setNotice(text?: string): void {
    this.notice = text;
    this.show();
  }

  /** Covers all else until it is called without a text. */
  setAlert(text?: string): void {
    this.alert = text;
    this.show();
  }

  private show(): void {
    this.document.title = this.alert ?? this.notice ?? [this.page, this.program].filter(Boolean).join(' – ');
  }
}
