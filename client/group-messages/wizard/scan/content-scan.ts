/*
 * Scans the text of the request and shows a score with advice for each finding. Everything derives
 * from the request through computed signals: its text without field tokens gives the findings, and
 * these give both the score and the blocks of advice.
 */
import { afterNextRender, Component, computed, inject, input, output, signal } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { DomainUtilsService } from '../../../core/text/domain-utils-service';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmProgressbar } from '../../../kit/displays/vlm-progressbar';
import type { GroupMessageRequest } from '../group-message-request';
import type { WizardStep } from '../wizard-steps';
import type { ScanFinding } from './scan-message';
import { bestScore, readOwnText, scanMessage, scoreOf } from './scan-message';

/** The name of the finding, and what to do about it. */
const advice: Record<ScanFinding, [name: string, text: string]> = {
  allCaps: [
    'Words in capitals',
    'Texts that shout look like spam to carriers. Write words in small letters, abbreviations too where you can.',
  ],
  emailAddresses: [
    'An email address',
    'Carriers distrust texts that lead to another channel. Ask for a reply instead, or link to a page with your address.',
  ],
  hasBitOrGooShortener: [
    'Public link shortener.',
    'Message containing a link from a public link shortener. Messages containing bit.ly or goo.gl shortened links are ' +
      'being heavily filtered. We recommend using a custom link shortener such as',
  ],
  endingUrl: [
    'A link at the end',
    'Many spam texts end with a link. Put yours further up, and close with a few words of your own.',
  ],
  dollarSigns: ['Dollar signs', 'Prices are typical of spam. Leave the amount out, or write “dollars”.'],
};

/** Tells what in the text may keep carriers from delivering it. It is advice: nothing here blocks the way on. */
@Component({
  selector: 'vlm-content-scan',
  imports: [VlmButton2, VlmProgressbar, dialogParts],
  templateUrl: './content-scan.html',
  styleUrl: './content-scan.scss',
})
export class ContentScan {
  readonly groupMessage = input.required<GroupMessageRequest>();
  readonly onStep = output<WizardStep>();

  private readonly domainUtilsService = inject(DomainUtilsService);
  /**
   * Built once from the configuration, as it does not depend on the message.
   */
  protected readonly antiSpamUrl = `${AppConfig.zentoriaLink}/anti-spam`;
  protected readonly bestScore = bestScore;
  /**
   * Score and blocks share this one result, so they cannot disagree, and the text is scanned once
   * for both.
   */
  private readonly findings = computed(() => scanMessage(readOwnText(this.groupMessage(), this.domainUtilsService)));
  /**
   * "SALE $5!" has capitals and a dollar sign, which leaves 3 of 5 points.
   */
  protected readonly score = computed(() => scoreOf(this.findings()));
  protected readonly blocks = computed(() =>
    this.findings().map((finding) => {
      // `advice` has an entry for every `ScanFinding`; a new rule without one does not compile.
      const [name, text] = advice[finding];
      // The shortener's advice breaks off at "such as", so its block is marked for the template to
      // tell it apart.
      return { name, text, isShortener: finding === 'hasBitOrGooShortener' };
    }),
  );
  /** The bar fills up once it is in sight. */
  protected readonly isShown = signal(false);

  constructor() {
    // The first render has to happen with `false`; set any earlier, the bar would have no change
    // to show.
    afterNextRender(() => this.isShown.set(true));
  }
}
