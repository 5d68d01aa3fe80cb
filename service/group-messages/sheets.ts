import { randomUUID } from 'node:crypto';
import type { UploadedMergeDataDto } from '../../client/group-messages/api/group-messages-dto.ts';
import { numbersInTable, readTable } from '../contacts/sheet.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { mergeFieldsOf, readMergeSheet } from './merge-sheet.ts';

function tableIn({ files: [file] }: Call): Promise<string[][]> {
  if (!file) throw new HttpError(400, 'The file is missing.');
  return readTable(file.data);
}

/** Files with the recipients of a message, alone or with values for its text. */
export function addSheets({ router, business }: Parts): void {
  router.on('POST', 'webservices/group-messages/recipient-list', async (call): Promise<string[]> =>
    numbersInTable(await tableIn(call)),
  );

  router.on('POST', 'webservices/group-messages/merge-data', async (call): Promise<UploadedMergeDataDto> => {
    const { errors: Errors, ...sheet } = readMergeSheet(await tableIn(call));
    if (!sheet.rows.size) return { Id: '', IsSuccessfull: false, MergeFields: [], Recipients: [], Errors };
    const id = randomUUID();
    business.mergeSheets.set(id, { id, accountId: call.user.accountId, ...sheet });
    return {
      Id: id,
      IsSuccessfull: true,
      MergeFields: mergeFieldsOf(sheet).map(({ fieldName: FieldName, averageLength: AverageLength }) => {
        return { FieldName, AverageLength };
      }),
      Recipients: [...sheet.rows.keys()],
      Errors,
    };
  });
}
