import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FeatureFlagShow } from './feature-flag-show';
import { FeatureFlagsService } from './feature-flags-service';

@Component({
  selector: 'vlm-test-feature',
  imports: [FeatureFlagShow],
  template: `<b *featureFlagShow="name()">Feature</b>`,
})
class TestFeature {
  readonly name = signal('off');
}

it('shows the feature that was asked for last once the flags are there', async () => {
  const loads: (() => void)[] = [];
  const flags = {
    loaded: false,
    loadFeatureFlags: () => new Promise<void>((resolve) => loads.push(resolve)),
    isFeatureEnabled: (name: string) => name === 'on',
  };
  TestBed.configureTestingModule({ providers: [{ provide: FeatureFlagsService, useValue: flags }] });
  const fixture = TestBed.createComponent(TestFeature);
  const shown = async (name: string): Promise<string | null> => {
    fixture.componentInstance.name.set(name);
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent;
  };

  expect(await shown('off')).toBe('');
  expect(await shown('on')).toBe('');
  // The answer to the first name comes last.
  loads.reverse().forEach((answer) => answer());
  flags.loaded = true;
  await fixture.whenStable();
  expect(await shown('on')).toBe('Feature');
  expect(await shown('off')).toBe('');
  expect(await shown('')).toBe('Feature');
});
