import { CdkTrapFocus } from '@angular/cdk/a11y';
import type { ElementRef, OnInit } from '@angular/core';
import { afterNextRender, Component, computed, DestroyRef, inject, Injector, signal, viewChild } from '@angular/core';
import { deployment } from '../../core/config/deployment';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { NavigationService } from '../../core/navigation/navigation-service';
import { addressOf } from '../../core/navigation/pages';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { VlmComposeMessageDialog } from '../../messaging';
import { AppBusService } from '../../session/bus/app-bus-service';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { HelpSectionComponent } from '../help/help-section';
import { selectByAddress, selectByName } from './menu-selection';
import { menuTable } from './menu-table';
import type { NavigationMenuItem } from './navigation-menu-item';
import { UnreadReviewsService } from './unread-reviews-service';

/** Leads to the client's areas; on small screens it slides over the page. */
@Component({
  selector: 'vlm-navigation-menu',
  imports: [CdkTrapFocus, HelpSectionComponent, VlmComposeMessageDialog, VlmOneStop, VlmPopperTooltip],
  providers: [UnreadReviewsService],
  templateUrl: './navigation-menu.html',
  styleUrl: './navigation-menu.scss',
  host: { '(keydown.escape)': 'closeOnEscape()', '(swipeleft)': 'closeMenu()', '(window:resize)': 'fitScreen()' },
})
export class NavigationMenuComponent implements OnInit {
  private readonly appBusService = inject(AppBusService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly platformService = inject(PlatformService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly unreadReviewsService = inject(UnreadReviewsService);
  private readonly injector = inject(Injector);
  private readonly subscriptions = unsubscribeAll();
  private timers: ReturnType<typeof setTimeout>[] = [];

  readonly menus = signal<readonly NavigationMenuItem[]>([]);
  readonly isCollapsed = signal(false);
  readonly isNumberChanging = signal(false);
  readonly isHelpOpened = signal(false);
  readonly unreadReviewsCount = this.unreadReviewsService.count;
  readonly version = signal('');
  /** The menu slides over the page. */
  readonly isOverPage = signal(this.screenUtilService.isMobileOrTablet());
  protected readonly currentLocation = computed(() => this.permissionsService.currentLocation);
  private readonly closeButton = viewChild.required<ElementRef<HTMLElement>>('closeButton');
  /** Where the keyboard was before the menu slid over the page. */
  private focusedBefore?: Element | null;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.timers.forEach(clearTimeout));
  }

  ngOnInit(): void {
    this.appBusService.onLeftMenuClose(this.isOverPage());
    this.subscriptions['menu'] = this.appBusService.onToggleLeftMenu$.subscribe((isCollapsed) => {
      this.isCollapsed.set(isCollapsed);
      this.moveFocus(isCollapsed);
    });
    // Nothing else builds the menu of a user without dashboards.
    this.subscriptions['permissions'] = this.appBusService.onPermissions$.subscribe(() => this.createMenu());
    this.subscriptions['dashboard'] = this.permissionsService.subscribeLocationChanged(
      (location) => void this.initLocation(location),
    );
    this.subscriptions['page'] = this.navigationService.subscribeNavigationEnd(() => this.findSelectedMenu());
    void this.showVersion();
  }

  async initLocation(location: Location): Promise<void> {
    this.isNumberChanging.set(true);
    this.unreadReviewsService.changeLocation(location.id);
    await this.permissionsService.getPermissionsAsync();
    // Another change has taken over meanwhile.
    if (location.id !== this.permissionsService.currentLocationId) return;
    this.createMenu();
    this.timers.forEach(clearTimeout);
    this.timers = [
      setTimeout(() => this.isNumberChanging.set(false), 200),
      setTimeout(() => void this.unreadReviewsService.load(), 100),
    ];
  }

  createMenu(): void {
    const { p2pEnabled, reviewsEnabled, permissions } = this.permissionsService;
    this.menus.set(
      menuTable({
        userLogged: Boolean(permissions),
        mayOpen: (page) => this.permissionsService.mayOpen(page),
        p2pEnabled,
        reviewsEnabled,
        isFeatureAuthviaEnabled: Boolean(permissions?.featureAuthvia),
        hasReferrals: this.platformService.device === 'web' && Boolean(deployment.scripts.referrals),
      }),
    );
    this.findSelectedMenu();
  }

  async expandOrToggleMenu(_event: Event, menu: NavigationMenuItem): Promise<boolean | undefined> {
    const answer = this.handleSpecialMenuAction(menu);
    if (answer !== undefined) return answer;
    if (menu.isExpanded && menu.subMenus?.length) {
      this.change(menu, (each) => ({ ...each, isExpanded: false }));
      return undefined;
    }
    const isOpened = await (menu.link ? this.openLink(menu) : this.openFirst(menu));
    if (isOpened) {
      this.change(menu, (each) => ({ ...each, isExpanded: true }));
      this.closeMenus(menu);
    }
    return isOpened;
  }

  async selectSubMenu(menu: NavigationMenuItem, subMenu: NavigationMenuItem, isClick: boolean): Promise<boolean> {
    const isOpening = this.navigationService.navigateByUrl(subMenu.link ?? '');
    if (isClick && this.screenUtilService.isMobileOrTablet()) this.closeMenu();
    const isOpened = await isOpening;
    if (isOpened) this.change(menu, (each) => selectByName(each, subMenu.name));
    return isOpened;
  }

  /** Marks the area and the page of the current address. */
  findSelectedMenu(): void {
    const [address = ''] = this.navigationService.getCurrentUrl().split('?');
    this.menus.update((menus) => menus.map((menu) => selectByAddress(menu, address)));
  }

  /** Collapses every other entry. */
  closeMenus({ name }: NavigationMenuItem): void {
    this.menus.update((menus) =>
      menus.map((menu) => (menu.name === name ? menu : { ...selectByName(menu), isExpanded: false })),
    );
  }

  /** Answers when the click needs nothing more. */
  handleSpecialMenuAction({ isReferralMenu }: NavigationMenuItem): true | undefined {
    if (!isReferralMenu) return undefined;
    this.permissionsService.populateRFDataForReferrals();
    return true;
  }

  toggleCollapsed(): void {
    this.appBusService.onToggleLeftMenu();
  }

  closeMenu(): void {
    this.appBusService.onLeftMenuClose(true);
  }

  openHelp(): void {
    this.isHelpOpened.set(true);
  }

  closeHelp(): void {
    this.isHelpOpened.set(false);
  }

  profile(): void {
    this.closeMenu();
    void this.navigationService.navigateByUrl(addressOf('profile'));
  }

  logout(): void {
    void this.permissionsService.logout();
  }

  menuTestId(name: string): string {
    return name
      .toLowerCase()
      .replace(/[^a-z0-9]+/g, '-')
      .replace(/^-|-$/g, '');
  }

  getMenuClasses(menu: NavigationMenuItem): string {
    return [menu.customClass, menu.class, menu.isReferralMenu && 'referral-menu'].filter(Boolean).join(' ');
  }

  protected isCurrent({ isExpanded, subMenus }: NavigationMenuItem): boolean {
    return Boolean(isExpanded || subMenus?.some(({ isSelected }) => isSelected));
  }

  protected closeOnEscape(): void {
    if (this.screenUtilService.isMobileOrTablet()) this.closeMenu();
  }

  /** Beside the page the menu is in nobody's way; over it, it has to be asked for. */
  protected fitScreen(): void {
    const isOverPage = this.screenUtilService.isMobileOrTablet();
    if (isOverPage === this.isOverPage()) return;
    this.isOverPage.set(isOverPage);
    this.appBusService.onLeftMenuClose(isOverPage);
  }

  private async openLink({ link = '', newPage }: NavigationMenuItem): Promise<boolean> {
    if (newPage) window.open(link, '_blank', 'noopener');
    const isOpening = newPage ? true : this.navigationService.navigateByUrl(link);
    if (this.screenUtilService.isMobileOrTablet()) this.closeMenu();
    return isOpening;
  }

  /** Opens an area: on the page that the user is on already, else on its first one. */
  private async openFirst(menu: NavigationMenuItem): Promise<boolean> {
    if (menu.subMenus?.some(({ isSelected }) => isSelected)) return true;
    const first = menu.subMenus?.find(({ visible }) => visible);
    return first ? this.selectSubMenu(menu, first, false) : false;
  }

  private change({ name }: NavigationMenuItem, change: (menu: NavigationMenuItem) => NavigationMenuItem): void {
    this.menus.update((menus) => menus.map((menu) => (menu.name === name ? change(menu) : menu)));
  }

  /** A menu that slides over the page takes the keyboard along, and gives it back. */
  private moveFocus(isCollapsed: boolean): void {
    if (!this.screenUtilService.isMobileOrTablet()) return;
    if (isCollapsed) {
      if (this.focusedBefore instanceof HTMLElement) this.focusedBefore.focus();
      this.focusedBefore = undefined;
    } else {
      this.focusedBefore = document.activeElement;
      afterNextRender(() => this.closeButton().nativeElement.focus(), { injector: this.injector });
    }
  }

  private async showVersion(): Promise<void> {
    const version = await this.platformService.getVersion();
    if (version) this.version.set(`Version ${version}`);
  }
}
