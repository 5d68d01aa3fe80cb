import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { VlmMdInput } from '../../inputs/text/vlm-md-input';
import { VlmDialog3Body } from './vlm-dialog3-body';
import { VlmDialog3Footer } from './vlm-dialog3-footer';

@Component({
  selector: 'vlm-dialog-form',
  imports: [FormsModule, VlmDialog3Body, VlmDialog3Footer, VlmMdInput],
  template: `
    <form #form="ngForm" role="dialog" (ngSubmit)="submit()">
      <vlm-dialog3-body>
        <vlm-md-input label="Name" name="name" required [(ngModel)]="name" />
        <vlm-md-input label="Email" name="email" required [(ngModel)]="email" />
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Save"
        [primaryDisabled]="form.submitted && form.invalid"
        [primaryLoading]="isSaving()"
      />
    </form>
  `,
})
class DialogForm {
  readonly name = signal('');
  readonly email = signal('');
  readonly isSaving = signal(false);

  submit(): void {
    if (this.name() && this.email()) this.isSaving.set(true);
  }
}

async function open() {
  const fixture = TestBed.createComponent(DialogForm);
  const dialog = fixture.nativeElement as HTMLElement;
  document.body.append(dialog);
  await fixture.whenStable();
  const [name, email] = dialog.querySelectorAll('input');
  const [, save] = dialog.querySelectorAll('button');
  const type = (box: HTMLInputElement, text: string) => {
    box.value = text;
    box.dispatchEvent(new Event('input'));
  };
  return { fixture, screen: fixture.componentInstance, dialog, name, email, save, type };
}

it('leads from a refused form to its first wrong field, as often as it is tried', async () => {
  const { fixture, screen, name, email, save, type } = await open();
  for (const [wrong, right] of [
    [name, 'Ann'],
    [email, 'ann@harbor.example'],
  ] as const) {
    save.focus();
    save.click();
    await vi.waitFor(() => expect(document.activeElement).toBe(wrong));
    expect(save.ariaDisabled).toBe('true');
    expect(document.getElementById(wrong.getAttribute('aria-describedby')!)?.textContent.trim()).toBe('Required field');
    type(wrong, right);
    await fixture.whenStable();
  }
  save.click();
  expect(screen.isSaving()).toBe(true);
});

it('takes nothing that is typed while it saves, and gives the focus back when that has failed', async () => {
  const { fixture, screen, dialog, name, email, save, type } = await open();
  type(name, 'Ann');
  type(email, 'ann@harbor.example');
  name.focus();
  screen.submit();
  await fixture.whenStable();
  const body = dialog.querySelector('vlm-dialog3-body')!;
  expect([body.hasAttribute('inert'), document.activeElement]).toEqual([true, save]);
  screen.isSaving.set(false);
  await fixture.whenStable();
  expect([body.hasAttribute('inert'), document.activeElement]).toEqual([false, name]);
});
