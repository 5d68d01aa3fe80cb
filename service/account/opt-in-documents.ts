import type { UseCaseDetailsDto } from '../../client/business/registration/tendlc-dto.ts';
import { mayOpenFile } from '../business/access.ts';
import { fileFor } from '../business/file-kinds.ts';
import type { User } from '../business/records.ts';
import { HttpError } from '../http/router.ts';
import { note, page } from '../http/stand-in-page.ts';
import type { Parts } from '../parts.ts';

/** The use case with an address under which its document opens now; that of its submission is good for an hour or two. */
export function withOpenDocument(addresses: Parts['addresses'], useCase: UseCaseDetailsDto): UseCaseDetailsDto {
  const { optInFormURL } = useCase;
  return { ...useCase, optInFormURL: optInFormURL && addresses.renew(optInFormURL) };
}

/** As a use case opens its document anew each time, it may name only one that its user has added, or that it has. */
export function checkDocument(
  { business, addresses }: Parts,
  user: User,
  { optInFormURL }: { optInFormURL?: string },
  before: UseCaseDetailsDto,
): void {
  const file = business.files.get(addresses.fileOf(optInFormURL ?? '') ?? '');
  if (!file || file.id === addresses.fileOf(before.optInFormURL ?? '') || mayOpenFile(business, user, file)) return;
  throw new HttpError(400, 'The document is gone. Please add it again.');
}

/** The forms with which contacts opt in, and the documents that show how they do. */
export function addOptInDocuments(
  { router, business, addresses, address }: Parts,
  checkRights: (user: User) => unknown = () => true,
): void {
  router.on('POST', 'webservices/10dlc/optInDocument', ({ user, files: [file] }) => {
    checkRights(user);
    if (!file) throw new HttpError(400, 'Please choose a file.');
    const stored = fileFor(file);
    business.files.set(stored.id, { ...stored, draftOf: user.id });
    return { FileUrl: addresses.of(stored.id) };
  });
  router.on('GET', 'webservices/10dlc/optInDocument', ({ query }) => ({
    url: `${address}/api/opt-in-forms/${encodeURIComponent(query.get('optInFormParam') ?? '')}`,
  }));
  router.on(
    'GET',
    'api/opt-in-forms/:kind',
    ({ path }) =>
      page(
        path.kind === 'Keyword' ? 'Opting in by keyword' : 'Your contact details',
        [
          note('Name: ______________________________'),
          note('Mobile number: ______________________'),
          note('☐ By checking this box, you agree to receive text messages at the number provided.'),
          note('Message frequency may vary. Standard message and data rates may apply.'),
          note('Text HELP for help. Text STOP to cancel.'),
        ].join(''),
        null,
      ),
    { open: true },
  );
}
