import { Directive, input, linkedSignal, output } from '@angular/core';
import { ValueAccessorBase } from '../../inputs/control/value-accessor-base';

/** A search box. What is typed is its value, which it keeps apart from the applied search. */
@Directive()
export abstract class SearchBase extends ValueAccessorBase<string> {
  readonly placeholder = input<string>();
  /** What its list searches for, where that may change without the box, as after a search that failed. */
  readonly applied = input<string>();
  readonly onApply = output<string>();
  readonly onClear = output<void>();

  /** The applied search. */
  readonly searchText = linkedSignal(() => this.applied() ?? '');

  apply(): void {
    const text = this.innerValue ?? '';
    this.searchText.set(text);
    this.valueChanged(text);
    this.onApply.emit(text);
  }

  /** The typed text stays, to be applied again. */
  clear(): void {
    this.searchText.set('');
    this.onClear.emit();
  }

  protected edit(text: string): void {
    this.innerValue = text;
    this.valueChanged();
  }
}
