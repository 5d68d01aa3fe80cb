/*
 * Mounts the text field in a small page, presses its field buttons and checks the message that
 * comes back through the two-way binding. The message lives in a signal outside the page class, so
 * the test reads it without reaching into a component.
 */
import { Component, signal } from '@angular/core';
import { locationTag } from '../../composer/fields/location-tag';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { FieldText } from './field-text';

const message = signal('');

@Component({
  selector: 'vlm-page',
  imports: [FieldText],
  template: '<vlm-field-text [fields]="fields" [(message)]="message" />',
})
class Page {
  protected readonly message = message;
  protected readonly fields = [{ text: 'First Name', value: '[FIRST NAME]' }, locationTag];
}

it('asks for a location once or not at all, and puts other fields in as often as they are pressed', async () => {
  const { press } = openAnsweredPage(Page, new TestSession());
  // The presses go to the editor, so they have to wait until its textbox is in the page.
  await vi.waitFor(() => expect(document.querySelector('[role="textbox"]')).not.toBeNull());
  await press('First Name');
  await press('Location Request');
  await press('First Name');
  await vi.waitFor(() => expect(message()).toBe('[FIRST NAME][LocationRequest][FIRST NAME]'));
  await press('Location Request');
  await vi.waitFor(() => expect(message()).toBe('[FIRST NAME][FIRST NAME]'));
});
