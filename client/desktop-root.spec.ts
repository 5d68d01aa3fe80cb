import { TestBed } from '@angular/core/testing';
import { AppConfig } from './core/config/app-config';
import { PLATFORM_SPECIFIC } from './core/platform/platform-adapter';
import { ShellBridgeService } from './core/platform/shell-bridge-service';
import { WebPlatformAdapter } from './core/platform/web-platform-adapter';
import { DesktopRoot } from './desktop-root';
import { DesktopPushService } from './session/push/desktop-push-service';

afterEach(() => vi.useRealTimers());

it("shows the version in the title, and the updater's messages behind it", () => {
  vi.useFakeTimers();
  const on = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter },
      { provide: ShellBridgeService, useValue: { isInShell: () => true, on } },
      { provide: DesktopPushService, useValue: {} },
    ],
  });
  TestBed.createComponent(DesktopRoot);
  const name = `Velmora ${AppConfig.appVersion}`;
  expect(document.title).toBe(name);
  const [channel, show] = on.mock.calls[0];
  expect(channel).toBe('updater:message');
  show({ text: 'Update not available.', removeAfterDelay: true });
  expect(document.title).toBe(`${name}. Update not available.`);
  vi.advanceTimersByTime(3000);
  expect(document.title).toBe(name);
  show({ text: 'Update available. Version: 9' });
  vi.advanceTimersByTime(60_000);
  expect(document.title).toBe(`${name}. Update available. Version: 9`);
});
