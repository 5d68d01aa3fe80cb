import { ScreenUtilService } from './screen-util-service';

describe('ScreenUtilService', () => {
  const kindsAt = (width: number, screen = new ScreenUtilService()): string => {
    vi.spyOn(screen, 'getWidth').mockReturnValue(width);
    const kinds = { mobile: screen.isMobile(), smallTablet: screen.isSmallTablet(), tablet: screen.isTablet() };
    const found = Object.entries({ ...kinds, desktop: screen.isDesktop() }).filter(([, is]) => is);
    return found.map(([kind]) => kind).join(' and ');
  };

  it('draws the lines between the kinds of screen where the layout does', () => {
    const widths = [576, 577, 768, 769, 1024, 1025];
    const kinds = ['mobile', 'smallTablet', 'smallTablet', 'tablet', 'tablet', 'desktop'];
    expect(widths.map((width) => kindsAt(width))).toEqual(kinds);
  });

  it('keeps a marked tablet one at any width', () => {
    const screen = new ScreenUtilService();
    screen.setTabletMarker();
    expect(kindsAt(1200, screen)).toBe('tablet and desktop');
    expect(screen.isMobileOrTablet()).toBe(true);
  });
});
