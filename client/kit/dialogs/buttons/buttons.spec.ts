import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmItemCancel } from '../../popups/vlm-item-cancel';
import { VlmButton } from './vlm-button';
import { VlmButton2 } from './vlm-button2';

@Component({
  selector: 'vlm-form',
  imports: [VlmButton, VlmButton2, VlmItemCancel],
  template: `
    <form (submit)="log.push('submit'); $event.preventDefault()">
      <vlm-button submit [loading]="busy" (onClick)="log.push('button')">Save</vlm-button>
      <vlm-button2 submit [loading]="busy" (onClick)="log.push($event.type)">Save</vlm-button2>
    </form>
    <vlm-button2 vlmItemCancel (onClick)="log.push('apply')">Apply</vlm-button2>
  `,
})
class Form {
  busy = false;
  readonly log: string[] = [];
}

describe('the push buttons', () => {
  function create(busy: boolean) {
    const fixture = TestBed.createComponent(Form);
    fixture.componentInstance.busy = busy;
    fixture.detectChanges();
    document.body.append(fixture.nativeElement);
    const [button, button2, apply] = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
    return { log: fixture.componentInstance.log, button: button, button2: button2, apply };
  }
  const key = (type: string) => new KeyboardEvent(type, { key: 'Enter', bubbles: true });

  it('neither report nor submit while they are loading', () => {
    const { log, button, button2 } = create(true);
    button.click();
    button2.click();
    button2.dispatchEvent(key('keydown'));
    button2.dispatchEvent(key('keyup'));
    expect(log).toEqual([]);
  });

  it('report one press once, also when it comes from the Enter key', () => {
    const { log, button, button2 } = create(false);
    button.click();
    button2.click();
    expect(log.splice(0)).toEqual(['button', 'submit', 'click', 'submit']);

    button2.dispatchEvent(key('keydown'));
    button2.click(); // what the browser makes of the key
    button2.dispatchEvent(key('keyup'));
    expect(log.splice(0)).toEqual(['submit', 'keyup']);

    button2.dispatchEvent(key('keyup')); // went down somewhere else
    expect(log).toEqual([]);
  });

  it('report the Enter key at once when their click closes the menu around them', () => {
    const { log, apply } = create(false);
    apply.dispatchEvent(key('keydown'));
    apply.click();
    apply.dispatchEvent(new Event('blur'));
    expect(log).toEqual(['apply']);
  });
});
