import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PLATFORM_SPECIFIC } from '../../../core/platform/platform-adapter';
import { WebPlatformAdapter } from '../../../core/platform/web-platform-adapter';
import { VlmDialogHost } from '../vlm-dialog-host';
import { HUBSPOT_SCRIPTS } from './hubspot-embed';
import { HubspotService } from './hubspot-service';

@Component({ selector: 'vlm-page', imports: [VlmDialogHost], template: `<div vlmDialogHost></div>` })
class Page {}

describe('HubspotService', () => {
  let service: HubspotService;
  const framed = () => document.querySelector<HTMLIFrameElement>('.hubspot-demo')!.contentDocument!;

  beforeEach(() => {
    vi.useFakeTimers();
    const scripts = { meetings: 'https://embeds.example/meetings.js', forms: 'https://embeds.example/{portalId}.js' };
    TestBed.configureTestingModule({
      providers: [
        { provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter },
        { provide: HUBSPOT_SCRIPTS, useValue: scripts },
      ],
    });
    document.body.append(TestBed.createComponent(Page).nativeElement);
    service = TestBed.inject(HubspotService);
  });

  afterEach(() => vi.useRealTimers());

  it('embeds a meetings page only from an https address, whatever the address holds', () => {
    const link = 'https://meetings.example/mia"><script>alert(1)</script>';
    service.showScheduleDialog({ header: 'Book a training', link });
    expect(framed().querySelector<HTMLElement>('.meetings-iframe-container')?.dataset['src']).toBe(link);
    expect([...framed().scripts].map((script) => script.src)).toEqual(['https://embeds.example/meetings.js']);
  });

  it('leaves the frame empty for any other address', () => {
    service.showScheduleDialog({ header: '', link: 'javascript:alert(1)' });
    expect(framed().body.children.length).toBe(0);
  });

  it('fills in the form that HubSpot has drawn by then, and skips what is not in it', async () => {
    const fields = [
      { id: '#missing', name: 'x' },
      { id: '[name=email]', name: 'mia@harbor.example' },
    ];
    service.showFormDialog({ header: '', portalId: '7/1', formId: 'f', fields });
    expect([...framed().scripts].map((script) => script.src)).toEqual(['https://embeds.example/7%2F1.js']);
    const form = framed().body.appendChild(framed().createElement('iframe')).contentDocument!;
    form.body.innerHTML = '<input name="email">';
    await vi.advanceTimersByTimeAsync(4000);
    expect(form.querySelector('input')!.value).toBe('mia@harbor.example');
  });
});
