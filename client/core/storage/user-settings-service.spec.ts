import { UserSettingsService } from './user-settings-service';

describe('UserSettingsService', () => {
  const service = new UserSettingsService();
  beforeEach(() => localStorage.clear());

  it('keeps a record for each user, and an unreadable one counts as empty', async () => {
    expect(await service.getSettings(7)).toEqual({});
    await service.saveSettings(7, { lastLocationId: 3 });
    expect(await service.getSettings(7)).toEqual({ lastLocationId: 3 });
    expect(await service.getSettings(8)).toEqual({});
    localStorage.setItem('vlmSettingsStorageKey_7', '{broken');
    expect(await service.getSettings(7)).toEqual({});
  });

  it('keeps single settings as texts', async () => {
    await service.saveSetting(7, 'banner', false);
    expect(localStorage.getItem('vlmSettingsStorageKey_7_banner')).toBe('false');
    await service.clearSetting(7, 'banner');
    expect(await service.getSetting(7, 'banner')).toBeNull();
  });
});
