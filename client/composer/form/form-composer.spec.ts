/*
 * Tests the form composer with a fake in place of the real compose component, so the tests play
 * the composer's part by sending events over the message bus. The open helper creates a form,
 * records what the bus is told to fill in and watches the message model. One test covers when the
 * form fills the composer and which changes count; the other carries the files of one form over to
 * a second.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { UploadedMedia } from '../../business/media/media-item';
import { ThreadComposeComponent } from '../box/thread-compose';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeInitialMessage } from '../bus/compose-records';
import { FormComposer } from './form-composer';
import type { AddedFile, FormMessage } from './form-message';

/**
 * The fake has the selector that the form's template uses and provides itself as
 * ThreadComposeComponent, so the form's required view child finds it.
 */
@Component({
  selector: 'vlm-thread-compose3',
  template: '',
  providers: [{ provide: ThreadComposeComponent, useExisting: ComposerFake }],
})
class ComposerFake {
  readonly config = input<unknown>();
  readonly tabNum = input<number>();
}

describe('FormComposer', () => {
  const text = 'Hi $[MF_static.firstName]';

  beforeEach(() => {
    TestBed.overrideComponent(FormComposer, {
      remove: { imports: [ThreadComposeComponent] },
      add: { imports: [ComposerFake] },
    });
  });

  async function open(message: FormMessage) {
    const fixture = TestBed.createComponent(FormComposer);
    fixture.componentRef.setInput('message', message);
    await fixture.whenStable();
    const bus = fixture.debugElement.injector.get(ComposeMessageService);
    const filled: ComposeInitialMessage[] = [];
    bus.subscribeSetInitialMessage((initial) => filled.push(initial));
    const changes = vi.fn();
    fixture.componentInstance.message.subscribe(changes);
    const change = (typed: string, added: string[] = [], deleted: string[] = []) => {
      const describe = (url: string) => ({ url, blob: new File([], url) }) as AddedFile;
      const medaChanges = { added: added.map(describe), deleted: deleted.map(describe) };
      bus.messageChanged({ message: typed, medaChanges, isGeolocationRequested: false });
    };
    return { bus, filled, changes, change, message: fixture.componentInstance.message };
  }

  it('fills the composer once, when it knows the fields, and loses nothing before', async () => {
    const record = { text, attachments: [], addedAttachments: [], removedAttachments: [] };
    const { bus, filled, changes, message } = await open(record);
    // An empty start and tags of another type must neither fill the composer nor overwrite the
    // record's text.
    bus.messageChanged({ message: null, isGeolocationRequested: false });
    bus.tagsLoaded({ type: 'reviewsField', tags: [] });
    expect([filled, message().text]).toEqual([[], text]);
    bus.tagsLoaded({ type: 'mergeField', tags: [] });
    // The composer repeats the text it was filled with. Nothing differs and no files are reported,
    // so the model must not emit.
    bus.messageChanged({ message: text, isGeolocationRequested: false });
    expect([filled.map((initial) => initial.message), changes.mock.calls]).toEqual([[text], []]);

    bus.messageChanged({ message: `${text}!`, isGeolocationRequested: false });
    // Fields that load a second time must not fill again, or the user's added exclamation mark
    // would be lost.
    bus.tagsLoaded({ type: 'mergeField', tags: [] });
    expect([filled.length, message().text, changes.mock.calls.length]).toEqual([1, `${text}!`, 1]);
  });

  it('keeps the files of a save that has failed', async () => {
    const attachments: UploadedMedia[] = ['a', 'b', 'c'].map((url, i) => ({ id: i + 1, url }));
    const first = await open({ text, attachments, addedAttachments: [], removedAttachments: [] });
    first.bus.tagsLoaded({ type: 'mergeField', tags: [] });
    first.change(text, ['new', 'newer'], ['a']);

    // The first form's message still lists a, b and c as attachments, with a also under removed
    // and the two new files under added.
    const second = await open(first.message());
    second.bus.tagsLoaded({ type: 'mergeField', tags: [] });
    expect(second.filled[0].mmsAttachments?.map(({ url }) => url)).toEqual(['b', 'c', 'new', 'newer']);
    // b is a stored file, so it joins a among the removed ones, giving ids 1 and 2. The file
    // called new was never stored: it just drops out of the added ones, leaving newer and newest.
    second.change(text, ['newest'], ['b', 'new']);
    const { addedAttachments, removedAttachments } = second.message();
    expect(addedAttachments.map(({ url }) => url)).toEqual(['newer', 'newest']);
    expect(removedAttachments.map(({ id }) => id)).toEqual([1, 2]);
  });
});
