import type { Renderer2 } from '@angular/core';
import { Service } from '@angular/core';
import { AppConfig } from '../config/app-config';

const MAIN_CONTENT = '.vlm-main .vlm-main-content';
const NO_SCROLL = 'vlm-main-content__no-scroll';

/** What kind of screen the window is now; ask again after a resize. */
@Service()
export class ScreenUtilService {
  private hasTabletMarker = false;
  /** Kept from a time when there is little on the page: for each answer the browser first lays out all that is drawn. */
  private width?: number;
  private height?: number;

  constructor() {
    const forget = () => (this.width = this.height = undefined);
    window.visualViewport?.addEventListener('resize', forget);
    window.addEventListener('resize', forget, true);
    this.getWidth();
    this.getHeight();
  }

  isMobile(): boolean {
    return this.getWidth() <= AppConfig.mobileMaxWidth;
  }

  isSmallTablet(): boolean {
    return this.getWidth() > AppConfig.mobileMaxWidth && this.getWidth() <= AppConfig.smallTabletMaxWidth;
  }

  isTablet(): boolean {
    if (this.hasTabletMarker) return true;
    return this.getWidth() > AppConfig.smallTabletMaxWidth && this.getWidth() <= AppConfig.tabletMaxWidth;
  }

  isMobileOrSmallTablet(): boolean {
    return this.isMobile() || this.isSmallTablet();
  }

  isMobileOrTablet(): boolean {
    return this.isMobileOrSmallTablet() || this.isTablet();
  }

  isDesktop(): boolean {
    return this.getWidth() > AppConfig.tabletMaxWidth;
  }

  /** Makes this a tablet for the rest of the run, however wide the window is. */
  setTabletMarker(): void {
    this.hasTabletMarker = true;
  }

  getWidth(): number {
    return (this.width ??= window.visualViewport?.width ?? window.innerWidth);
  }

  getHeight(): number {
    return (this.height ??= window.visualViewport?.height ?? window.innerHeight);
  }

  disableMainContentScroll(renderer: Renderer2): void {
    const content = document.querySelector(MAIN_CONTENT);
    if (content) renderer.addClass(content, NO_SCROLL);
  }

  enableMainContentScroll(renderer: Renderer2): void {
    const content = document.querySelector(MAIN_CONTENT);
    if (content) renderer.removeClass(content, NO_SCROLL);
  }
}
