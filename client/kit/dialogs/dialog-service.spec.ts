import { InteractivityChecker } from '@angular/cdk/a11y';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogBase } from './dialog-base';
import { DialogDataContextBase } from './dialog-data-context-base';
import type { DialogOptions, DialogRecord } from './dialog-records';
import { DialogService } from './dialog-service';
import { VlmDialog3Body } from './frame/vlm-dialog3-body';
import { VlmDialog3Footer } from './frame/vlm-dialog3-footer';
import { VlmDialog } from './vlm-dialog';
import { VlmDialogHost } from './vlm-dialog-host';

@Component({ selector: 'vlm-question', template: `<h2>{{ question.name }}</h2>` })
class Question extends DialogBase<{ name: string }, string> {
  static readonly modalIdentifier: string = 'lower';
  static last: Question;
  readonly question = this.getData();

  constructor() {
    super();
    Question.last = this;
  }
}

@Component({
  selector: 'vlm-form',
  template: `
    <vlm-dialog3-body><input role="searchbox" /><input /></vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save" [primaryLoading]="isSaving()" />
  `,
  imports: [VlmDialog3Body, VlmDialog3Footer],
})
class Form extends DialogBase<undefined, string> {
  static last: Form;
  readonly isSaving = signal(false);

  constructor() {
    super();
    Form.last = this;
  }
}

@Component({ selector: 'vlm-notice', template: '' })
class Notice extends DialogBase {
  override outlivesPage = true;
}

@Component({ selector: 'vlm-upper-question', template: '' })
class UpperQuestion extends Question {
  static override readonly modalIdentifier = 'upper';
}

@Component({
  selector: 'vlm-steps',
  template: `
    @if (isFirst()) {
      <button (click)="isFirst.set(false)">Next</button>
    }
    <div [hidden]="isHidden()"><button (click)="isHidden.set(true)">Another</button></div>
  `,
})
class Steps extends DialogBase {
  static readonly modalIdentifier = 'steps';
  readonly isFirst = signal(true);
  readonly isHidden = signal(false);
}

@Component({
  selector: 'vlm-choices',
  template: `
    @if (isLoaded()) {
      <input />
    }
    <vlm-dialog3-footer />
  `,
  imports: [VlmDialog3Footer],
})
class Choices extends DialogBase {
  static readonly modalIdentifier = 'choices';
  static last: Choices;
  readonly isLoaded = signal(false);

  constructor() {
    super();
    Choices.last = this;
  }
}

@Component({ selector: 'vlm-details', template: `{{ getDataContext() }}` })
class Details extends DialogDataContextBase<string> {
  static readonly modalIdentifier = 'details';
  static readonly states: boolean[] = [];

  stateChanged(isOpen: boolean): void {
    Details.states.push(isOpen);
  }
}

@Component({
  selector: 'vlm-page',
  imports: [Details, VlmDialog, VlmDialogHost],
  template: `
    <button id="opener">Open</button>
    <vlm-dialog identifier="details"
      ><ng-template let-text>{{ text }}: <vlm-details /></ng-template
    ></vlm-dialog>
    <div vlmDialogHost></div>
  `,
})
class Page {}

describe('DialogService', () => {
  let service: DialogService;
  let backButtonIndex: number;

  /** What a dialog's promise has settled with, once it has. */
  const settled: Record<string, DialogRecord> = {};
  const show = (name: string, options?: Partial<DialogOptions>, id = 'lower') => {
    const component = id === 'upper' ? UpperQuestion : Question;
    void service.showDialog(component, id, { name }, options).then((record) => (settled[name] = record));
  };
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
  const escape = () => window.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', cancelable: true }));
  const backdrops = () => [...document.querySelectorAll<HTMLElement>('vlm-modal')];
  const press = (element: HTMLElement, releasedOn = element) => {
    element.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
    releasedOn.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  };

  beforeEach(() => {
    vi.useFakeTimers();
    backButtonIndex = 3;
    const platform = {
      getBackButtonIndex: () => backButtonIndex,
      setBackButtonIndex: (index: number) => (backButtonIndex = index),
      subscribeBackButton: () => undefined,
    };
    TestBed.configureTestingModule({
      providers: [{ provide: PlatformService, useValue: platform }, provideRouter([{ path: '**', children: [] }])],
    });
    for (const name of Object.keys(settled)) delete settled[name];
    const page = TestBed.createComponent(Page);
    page.detectChanges();
    document.body.append(page.nativeElement);
    service = TestBed.inject(DialogService);
  });

  afterEach(() => vi.useRealTimers());

  it('closes only the upper of two dialogs by Escape or its backdrop, answers at once, and gives the focus back step by step', async () => {
    const opener = document.getElementById('opener')!;
    opener.focus();
    show('lower');
    const lower = service.getModal('lower').element;
    expect(document.activeElement).toBe(lower);
    show('upper', { backButtonIndex: 15 }, 'upper');

    Question.last.setResult('yes');
    escape();
    expect(document.activeElement).toBe(lower);
    expect(backButtonIndex).toBe(10);
    await pass(0);
    expect(settled).toEqual({ upper: { data: { name: 'upper' }, result: 'yes' } });

    show('upper', {}, 'upper');
    press(backdrops()[1]);
    press(backdrops()[0]);
    expect(document.activeElement).toBe(opener);
    await pass(500);
    expect(settled['lower']).toEqual({ data: { name: 'lower' } });
    expect(backButtonIndex).toBe(3);
    expect(backdrops()).toEqual([]);
  });

  it('asks a dialog that is loaded late, and says it when it cannot be loaded', async () => {
    const load = vi.fn(() => Promise.resolve(Question));
    for (let tries = 0; tries < 4; tries++) load.mockRejectedValueOnce(new TypeError('Failed to fetch'));
    const nothing = service.ask(() => load(), { name: 'offline' });
    await pass(5000);
    expect(await nothing).toBeUndefined();
    expect(document.body.textContent).toContain('This could not be opened.');

    const answer = service.ask(() => load(), { name: 'again' }, { size: 'l' });
    await pass(0);
    Question.last.answer('yes');
    await pass(500);
    expect(await answer).toBe('yes');
  });

  it('keeps the focus when a step takes the pressed button away or hides it', async () => {
    void service.ask(Steps);
    const { element } = service.getModal('steps');
    for (const button of element.querySelectorAll('button')) {
      button.focus();
      button.click();
      await pass(20);
      expect(document.activeElement).toBe(element);
    }
  });

  it('leads from the way out to what was loaded for the dialog, unless its user has gone on', async () => {
    // Nothing is drawn here.
    vi.spyOn(TestBed.inject(InteractivityChecker), 'isVisible').mockReturnValue(true);
    for (const hasGoneOn of [false, true]) {
      void service.ask(Choices);
      const { element } = service.getModal('choices');
      expect(document.activeElement?.textContent.trim()).toBe('Cancel');
      if (hasGoneOn) element.focus();
      Choices.last.isLoaded.set(true);
      await pass(20);
      expect(document.activeElement?.tagName).toBe(hasGoneOn ? 'DIV' : 'INPUT');
      Choices.last.answer();
      await pass(600);
    }
  });

  it('keeps a question that is asked twice, and asks anew while the first one is still closing', async () => {
    show('first');
    show('second');
    await pass(0);
    expect(settled).toEqual({ second: { data: { name: 'second' } } });
    const first = Question.last;
    first.answer('yes');
    show('third');
    first.answer('too late');
    await pass(600);
    expect(settled['first']).toEqual({ data: { name: 'first' }, result: 'yes' });
    expect(settled['third']).toBeUndefined();
    expect(service.getModal('lower').element.textContent).toContain('third');
  });

  it('leaves a dialog open that keeps itself open, and at a text selection that ends on the backdrop', async () => {
    show('kept', { dismissable: false });
    const dialog = Question.last;
    dialog.subscribeCloseOutside();
    press(backdrops()[0]);
    await pass(1000);
    press(dialog.getModalElement()!, backdrops()[0]);
    dialog.preventClose = true;
    press(backdrops()[0]);
    await pass(600);
    expect(settled).toEqual({});
    dialog.preventClose = false;
    press(backdrops()[0]);
    await pass(600);
    expect(settled).toEqual({ kept: { data: { name: 'kept' } } });
  });

  it('is not worked by the rest of a double click or of a held key that opened it', async () => {
    const opener = document.getElementById('opener')!;
    const click = (element: Element, detail: number) => {
      element.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
      element.dispatchEvent(new MouseEvent('click', { bubbles: true, detail }));
    };
    const enter = (element: Element, repeat: boolean) =>
      element.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', repeat, bubbles: true, cancelable: true }));

    click(opener, 1);
    enter(opener, false);
    show('opened');
    click(backdrops()[0], 2);
    expect(enter(service.getModal('lower').element, true)).toBe(false);
    expect(service.getModal('lower').isOpen()).toBe(true);
    click(backdrops()[0], 1);
    expect(service.getModal('lower').isOpen()).toBe(false);
    await pass(500);
  });

  it('opens a declared dialog with its data, again and again', async () => {
    for (const text of ['one', 'two']) {
      void service.openDialog('details', text).then((record) => (settled[text] = record));
      expect(service.getModal('details').element.textContent).toBe(`${text}: ${text}`);
      service.closeDialog('details');
      await pass(500);
      expect(settled[text]).toEqual({ data: text });
    }
    expect(Details.states).toEqual([true, false, false, true, false, false]);
    await expect(service.openDialog('unknown')).rejects.toThrow('unknown');
  });

  it('does not fail a late answer to a dialog that the user has closed', async () => {
    show('closed');
    const dialog = Question.last;
    service.closeAll();
    await pass(500);
    expect(() => {
      dialog.setResult('saved');
      service.closeDialog('lower');
    }).not.toThrow();
    expect(() => service.closeDialog('mistyped')).toThrow('mistyped');
  });

  it('asks before a slip loses what was typed, but nobody who means to go or has saved it', async () => {
    await import('./standard/vlm-destructive-dialog');
    const pressButton = async (name: string) => {
      const buttons = [...document.querySelectorAll<HTMLElement>('.vlm-modal--open button')];
      buttons.find((button) => button.textContent.trim() === name)!.click();
      await pass(500);
    };
    const open = (field: number) => {
      const answer = vi.fn();
      void service.ask(Form).then(answer);
      const input = backdrops().at(-1)!.querySelectorAll('input')[field];
      input.dispatchEvent(new InputEvent('beforeinput', { bubbles: true }));
      input.value = 'Recall';
      return answer;
    };
    const searched = open(0);
    escape();
    await pass(500);
    expect(searched).toHaveBeenCalledWith(undefined);

    const typed = open(1);
    // As a click beside the dialog does.
    (document.activeElement as HTMLElement).blur();
    escape();
    await pass(0);
    await pressButton('Keep Editing');
    expect(backdrops()[0].contains(document.activeElement)).toBe(true);
    press(backdrops()[0]);
    await pass(0);
    expect(typed).not.toHaveBeenCalled();
    await pressButton('Discard');
    expect(typed).toHaveBeenCalledWith(undefined);

    const meant = open(1);
    Form.last.isSaving.set(true);
    TestBed.tick();
    escape();
    await pass(500);
    expect([meant.mock.calls.length, backdrops().length]).toEqual([0, 1]);
    await pressButton('Cancel');
    expect(meant).toHaveBeenCalledWith(undefined);

    show('lower');
    for (const isAsked of [true, false]) {
      const saved = open(1);
      escape();
      if (isAsked) await pass(0);
      expect(backdrops().length).toBe(isAsked ? 3 : 2);
      Form.last.answer('saved');
      await pass(500);
      expect(saved).toHaveBeenCalledWith('saved');
      expect(backdrops()).toEqual([service.getModal('lower').element.closest('vlm-modal')]);
    }
  });

  it('lets a dialog go with its page, and opens none that was asked for on another', async () => {
    const router = TestBed.inject(Router);
    const selectors = () => backdrops().map((modal) => modal.querySelector('[role="dialog"]')!.children[0].tagName);
    await router.navigateByUrl('/tags');
    void service.ask(Notice);
    void service.ask(Form);
    await router.navigateByUrl('/tags?page=2');
    expect(selectors()).toEqual(['VLM-NOTICE', 'VLM-FORM']);
    const late = service.ask(() => new Promise<typeof Question>((resolve) => setTimeout(resolve, 100, Question)), {
      name: '',
    });
    await router.navigateByUrl('/groups');
    await pass(500);
    expect(await late).toBeUndefined();
    expect(selectors()).toEqual(['VLM-NOTICE']);
  });
});
