import { Service } from '@angular/core';

/** Shared links, as chips of a message. */
@Service({ autoProvided: false })
export class LinksFieldsService {
  addLinkField(_url: string): void {}
}
