import { mainApi } from '#/services/paths';
import type { Call } from '../http/Call';
import { isRecord } from '../http/check';
import { Refusal } from '../http/Reply';
import type { Apis } from './domains';

export function cloudDocuments({ '/platform': platform }: Apis) {
  platform.on(mainApi.cloudDocuments.get, (call) => {
    const document = ownCollection(call)[call.person.id];
    if (!document) throw new Refusal(404, 'There is no such document');
    return document;
  });

  platform.on(mainApi.cloudDocuments.merge, (call) => {
    if (!isRecord(call.body)) throw new Refusal(400, 'The body must be a JSON object');
    const documents = ownCollection(call);
    documents[call.person.id] = { ...documents[call.person.id], ...call.body };
  });
}

/** People read and write only what is noted about themselves. */
function ownCollection(call: Call) {
  const documents = call.records.cloudDocuments[call.param('collection')];
  if (!documents) throw new Refusal(404, 'There is no such collection');
  if (call.param('documentId') !== call.person.id) throw new Refusal(403, 'Not your own document');
  return documents;
}
