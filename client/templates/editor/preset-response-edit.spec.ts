import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { PresetResponseMms } from '../../business/lookups/templates';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type { ComposeInitialMessage } from '../../composer/bus/compose-records';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import type { EditingTemplate } from '../editing-template';
import { newEditingTemplate } from '../editing-template';
import { PresetResponseEditComponent } from './preset-response-edit';

@Component({
  selector: 'vlm-thread-compose3',
  template: '',
  providers: [{ provide: ThreadComposeComponent, useExisting: ComposerFake }],
})
class ComposerFake {
  readonly config = input<unknown>();
  readonly tabNum = input<number>();
}

describe('PresetResponseEditComponent', () => {
  const media = (url: string, id = 0) => ({ id, url }) as PresetResponseMms;
  const text = 'Hi $[MF_static.firstName]';

  beforeEach(() => {
    TestBed.overrideComponent(PresetResponseEditComponent, {
      remove: { imports: [ThreadComposeComponent] },
      add: { imports: [ComposerFake] },
    });
  });

  async function open(record: EditingTemplate) {
    const fixture = TestBed.createComponent(PresetResponseEditComponent);
    fixture.componentRef.setInput('editingTemplate', record);
    await fixture.whenStable();
    const bus = fixture.debugElement.injector.get(ComposeMessageService);
    const filled: ComposeInitialMessage[] = [];
    bus.subscribeSetInitialMessage((message) => filled.push(message));
    const changes = vi.fn();
    fixture.componentInstance.onChange.subscribe(changes);
    const change = (message: string | null, added: string[] = [], deleted: string[] = []) => {
      const describe = (url: string) => ({ ...media(url), blob: new File([], url) });
      const medaChanges = { added: added.map(describe), deleted: deleted.map(describe) };
      bus.messageChanged({ message, medaChanges, isGeolocationRequested: false });
    };
    return { bus, filled, changes, change };
  }

  it('fills the composer once, when it knows the fields, and loses nothing before', async () => {
    const record = newEditingTemplate(true, { id: 5, name: 'Hello', response: text, attachments: [] });
    const { bus, filled, changes } = await open(record);
    bus.messageChanged({ message: null, isGeolocationRequested: false });
    bus.tagsLoaded({ type: 'reviewsField', tags: [] });
    expect([filled, record.template.response]).toEqual([[], text]);
    bus.tagsLoaded({ type: 'mergeField', tags: [] });
    bus.messageChanged({ message: text, isGeolocationRequested: false });
    expect([filled.map(({ message }) => message), changes.mock.calls]).toEqual([[text], []]);

    bus.messageChanged({ message: `${text}!`, isGeolocationRequested: false });
    bus.tagsLoaded({ type: 'mergeField', tags: [] });
    expect([filled.length, record.template.response, changes.mock.calls.length]).toEqual([1, `${text}!`, 1]);
  });

  it('keeps the files of a save that has failed', async () => {
    const attachments = [media('a', 1), media('b', 2), media('c', 3)];
    const record = newEditingTemplate(true, { id: 5, name: 'Hello', response: text, attachments });
    const first = await open(record);
    first.bus.tagsLoaded({ type: 'mergeField', tags: [] });
    first.change(text, ['new', 'newer'], ['a']);

    const second = await open(record);
    second.bus.tagsLoaded({ type: 'mergeField', tags: [] });
    expect(second.filled[0].mmsAttachments?.map(({ url }) => url)).toEqual(['b', 'c', 'new', 'newer']);
    second.change(text, ['newest'], ['b', 'new']);
    expect(record.addedAttachments.map(({ url }) => url)).toEqual(['newer', 'newest']);
    expect(record.removedAttachments.map(({ id }) => id)).toEqual([1, 2]);
  });
});
