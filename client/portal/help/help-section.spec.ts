import { TestBed } from '@angular/core/testing';
import { AppConfig } from '../../core/config/app-config';
import type { OutsideWindow } from '../../core/platform/outside-scripts';
import { PlatformService } from '../../core/platform/platform-service';
import { MessagingService } from '../../messaging';
import { HelpSectionComponent } from './help-section';

it('books a training in the widget where that has loaded, else in a window of its own', async () => {
  const composeMessage = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformService, useValue: { platform: 'desktop' } },
      { provide: MessagingService, useValue: { composeMessage } },
    ],
  });
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const fixture = TestBed.createComponent(HelpSectionComponent);
  await fixture.whenStable();
  const click = (title: string) =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')]
      .find(({ textContent }) => textContent.includes(title))!
      .click();
  click('Schedule Training');
  expect(open).toHaveBeenCalledWith(AppConfig.scheduleTraningLink, '_blank', 'noopener');

  const page = globalThis as OutsideWindow;
  page.Calendly = { showPopupWidget: vi.fn() };
  click('Schedule Training');
  expect(page.Calendly.showPopupWidget).toHaveBeenCalledWith(AppConfig.scheduleTraningLink);
  expect(open).toHaveBeenCalledOnce();
  delete page.Calendly;

  click('Text Us!');
  expect(composeMessage).toHaveBeenCalledWith({ phoneNumber: AppConfig.velmoraPhone });
});
