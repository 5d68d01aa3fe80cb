import { TestBed } from '@angular/core/testing';
import type { ShellBridge } from '../../../app/bridge';
import { bridgeName } from '../../../app/bridge';
import { DesktopPlatformAdapter } from './desktop-platform-adapter';
import { PLATFORM_SPECIFIC } from './platform-adapter';
import { PlatformService } from './platform-service';
import { WebPlatformAdapter } from './web-platform-adapter';

function platformOn(adapter: typeof WebPlatformAdapter): PlatformService {
  TestBed.configureTestingModule({ providers: [{ provide: PLATFORM_SPECIFIC, useClass: adapter }] });
  return TestBed.inject(PlatformService);
}

describe('PlatformService', () => {
  const page = globalThis as { [bridgeName]?: ShellBridge };
  afterEach(() => delete page[bridgeName]);

  it('knows hidden addresses by a part of them, whatever the case', () => {
    const platform = platformOn(WebPlatformAdapter);
    expect(platform.isHiddenUrl('/app/reports/usage')).toBe(false);
    platform.addHiddenUrls(['Reports']);
    expect(platform.isHiddenUrl('/app/reports/usage')).toBe(true);
    expect(platform.isHiddenUrl('/app/queue')).toBe(false);
    expect(platform.isHiddenUrl('')).toBe(false);
  });

  it('reaches the shell from its window, and nothing from a browser', async () => {
    const sent: unknown[] = [];
    page[bridgeName] = {
      processType: 'renderer',
      send: (...message) => void sent.push(message),
      invoke: async () => Promise.reject(new Error('Closed')),
      on: () => () => undefined,
    };
    const desktop = platformOn(DesktopPlatformAdapter);
    await desktop.sendMessage('openBrowser', 'https://velmora.example');
    expect(sent).toEqual([['openBrowser', 'https://velmora.example']]);
    const question = { clientId: 'a', tenantId: 'b' };
    await expect(desktop.invoke('sso:microsoft', question)).rejects.toThrow('Closed');

    TestBed.resetTestingModule();
    const web = platformOn(WebPlatformAdapter);
    await web.sendMessage('openBrowser', 'https://velmora.example');
    expect(sent).toHaveLength(1);
    expect(await web.invoke('sso:microsoft', question)).toBeUndefined();
  });
});
