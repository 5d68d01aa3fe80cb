import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ReplaySubject } from 'rxjs';

/** Opens and closes colour popups by their identifiers, also one that is only about to be shown. */
@Service()
export class VlmColorPickerService {
  private readonly opened = new ReplaySubject<string>(1);
  private readonly closed = new ReplaySubject<string>(1);
  readonly openPicker$: Observable<string> = this.opened;
  readonly closePicker$: Observable<string> = this.closed;

  openPicker(id: string): void {
    this.opened.next(id);
  }

  closePicker(id: string): void {
    this.closed.next(id);
  }
}
