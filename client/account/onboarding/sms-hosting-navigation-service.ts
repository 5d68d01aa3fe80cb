/*
 * Sends users to the page their account state calls for, and passes the current set-up step on to
 * whoever listens. Each permissions event runs checkPhonesWizard(), which tests one condition
 * after another and acts on the first that fits. Steps live in a subject that remembers the last
 * one; some are also saved to the user's state, so that they outlast the page.
 */
import { inject, Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import { BehaviorSubject, filter } from 'rxjs';
import { NavigationService } from '../../core/navigation/navigation-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import type { PhonesWizard } from '../../session/guards/phones-wizard';
import type { UserPermissions } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UserService } from '../../session/preferences/user-service';
import type { SmsHostingState } from './sms-hosting-records';

/** Leads a user who still has to verify an address or to set up a number there, and tells with which step to begin. */
@Service()
export class SmsHostingNavigationService implements PhonesWizard {
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly userService = inject(UserService);
  private readonly step$ = new BehaviorSubject<string | undefined>(undefined);

  constructor() {
    const bus = inject(AppBusService);
    bus.onPermissions$.subscribe(async () => {
      // Caught here because nobody awaits this callback; a rejection would otherwise go unhandled.
      try {
        await this.checkPhonesWizard(await this.permissionsService.getPermissionsAsync());
      } catch (error) {
        console.error('Where the number set-up begins is not known.', error);
      }
    });
    // The next user begins anew.
    bus.onLogout$.subscribe(() => this.step$.next(undefined));
  }

  /** Whether the set-up's own route may open; whoever is wanted elsewhere has been sent there. */
  async checkPhonesWizard(permissions: UserPermissions): Promise<boolean> {
    const { isAdministrator, isEmailVerified, isLockedOut } = permissions;
    // A missing list gives undefined > 0, which is false, so it counts as having no numbers.
    const hasNumbers = permissions.phoneNumbers?.length > 0;
    if (this.navigationService.isEmailVerification()) return false;
    // The order of the checks matters: an unverified address comes before a lock-out, and both
    // before missing numbers, so a new account without numbers is first asked to verify.
    if (!isEmailVerified) {
      this.permissionsService.setSmsHostingMode(true);
      // Saved and announced before the navigation, so the page that opens finds its step.
      await this.begin('step2-start');
      this.navigationService.navigateToSmsHosting();
      return false;
    }
    if (isLockedOut) {
      this.navigationService.navigateToLockedOut();
      return false;
    }
    if (!hasNumbers) {
      if (isAdministrator) this.goToNewNumberWizard();
      else this.goToNotAdminPage();
      return false;
    }
    if (isAdministrator && this.navigationService.isHostingDebug()) {
      const { currentStep } = await this.userService.getSmsHostingState<SmsHostingState>();
      // Moves an administrator off the step meant for others; any other saved step is left as it
      // is.
      if (currentStep === 'step0-notadmin') await this.begin('step1-start');
      return false;
    }
    this.permissionsService.setSmsHostingMode(false);
    // Whoever has numbers stays on the present page, except an administrator on the set-up pages,
    // who is taken to the queue.
    if (!isAdministrator || !this.navigationService.isHosting()) return false;
    this.navigationService.navigateToQueue();
    return true;
  }

  goToNewNumberWizard(): void {
    // Kept in memory only, unlike the steps that go through begin().
    this.stepChanged('step2-choice');
    this.permissionsService.setSmsHostingMode(true);
    this.navigationService.navigateToSmsHosting();
  }

  goToNotAdminPage(): void {
    this.stepChanged('step0-notadmin');
    this.navigationService.navigateToSmsHosting();
  }

  stepChanged(step: string): void {
    this.step$.next(step);
  }

  /** Tells the last step at once, then each next one. */
  subscribeStepChanged(callback: (step: string) => void): Subscription {
    // Drops the undefined that stands for no step yet, at the start and after a logout.
    return this.step$.pipe(filter((step) => step !== undefined)).subscribe(callback);
  }

  private async begin(currentStep: string): Promise<void> {
    // Saved first, so a step that could not be stored is not announced either.
    await this.userService.updateSmsHostingState({ currentStep });
    this.stepChanged(currentStep);
  }
}
