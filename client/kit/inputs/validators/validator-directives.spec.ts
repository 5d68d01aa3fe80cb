import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule, NgModel } from '@angular/forms';
import { VlmMaxLength, VlmMinNumber } from './bound-validators';
import { VlmEmail, VlmPhone } from './edit-validators';
import { VlmExternal } from './vlm-external';
import { VlmSamePhone } from './vlm-same-phone';

describe('validator directives', () => {
  async function show<T>(host: new () => T) {
    const fixture = TestBed.createComponent(host);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const box = element.querySelector('input')!;
    const type = async (text: string) => {
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    };
    return { fixture, screen: fixture.componentInstance, element, type };
  }

  it('judge the standing value again when a bound moves, each rule under its own key', async () => {
    @Component({
      imports: [FormsModule, VlmMinNumber, VlmMaxLength],
      template: `<input [ngModel]="'12345'" [vlmMinNumber]="min()" [vlmMaxLength]="length()" />{{ model().invalid }}`,
    })
    class Host {
      readonly min = signal<number | null>(null);
      readonly length = signal<number | null>(null);
      readonly model = viewChild.required(NgModel);
    }
    const { fixture, screen, element } = await show(Host);
    expect(element.textContent).toBe('false');
    screen.min.set(20_000);
    await fixture.whenStable();
    expect(element.textContent).toBe('true');
    screen.length.set(4);
    await fixture.whenStable();
    expect(screen.model().errors).toEqual({ minNumber: true, maxLength: true });
    screen.min.set(0);
    screen.length.set(null);
    await fixture.whenStable();
    expect(element.textContent).toBe('false');
  });

  it('leave a value alone until it is edited or the screen asks for all errors', async () => {
    @Component({
      imports: [FormsModule, VlmEmail],
      template: `<input [ngModel]="'ada'" vlmEmail [checkDirty]="submitted()" />`,
    })
    class Host {
      readonly submitted = signal(false);
      readonly model = viewChild.required(NgModel);
    }
    const { fixture, screen, type } = await show(Host);
    expect(screen.model().errors).toBeNull();
    screen.submitted.set(true);
    await fixture.whenStable();
    expect(screen.model().errors).toEqual({ email: true });
    screen.submitted.set(false);
    await type('ada@');
    expect(screen.model().errors).toEqual({ email: true });
  });

  it('know a forbidden number in any spelling, and report what the screen’s own check finds', async () => {
    @Component({
      imports: [FormsModule, VlmExternal, VlmPhone, VlmSamePhone],
      template: `<input ngModel vlmPhone vlmSamePhone="2025550142" [vlmExternal]="check()" />`,
    })
    class Host {
      readonly model = viewChild.required(NgModel);
      readonly check = signal((value: string) => (value.startsWith('9') ? { areaCode: true } : null));
    }
    const { screen, type } = await show(Host);
    await type('1 (202) 555-0142');
    expect(screen.model().errors).toEqual({ samephone: true });
    await type('911');
    expect(screen.model().errors).toEqual({ phone: true, areaCode: true });
    await type('202-555-0131');
    expect(screen.model().errors).toBeNull();
    // As after an answer of the server about this number.
    screen.check.set(() => ({ areaCode: true }));
    await vi.waitFor(() => expect(screen.model().errors).toEqual({ areaCode: true }));
  });
});
