import { cardsApi } from '#/services/paths';
import { checkBody } from '../http/check';
import { Refusal } from '../http/Reply';
import type { Person } from '../state/people';
import type { Apis } from './domains';

export function securityCode({ '/api': cards }: Apis) {
  cards.on(cardsApi.securityCode.exists, ({ person }) => ({
    hasSecurityCode: Boolean(person.securityCode),
  }));

  cards.on(cardsApi.securityCode.verify, ({ person, body }) => {
    checkBody(body, { code: 'string', isTemporary: 'boolean?' });
    return { isValid: isRight(person, body.code, body.isTemporary) };
  });

  cards.on(cardsApi.securityCode.set, ({ person, body }) => {
    checkBody(body, { code: 'string', currentCode: 'string?', isTemporary: 'boolean?' });
    if (!/^\d{4}$/.test(body.code)) throw new Refusal(400, 'The code must have four digits');
    if (person.securityCode && !isRight(person, body.currentCode, body.isTemporary)) {
      throw new Refusal(403, 'The current code is wrong');
    }
    person.securityCode = body.code;
    person.temporarySecurityCode = undefined;
  });

  cards.on(cardsApi.securityCode.reset, ({ person }) => {
    person.temporarySecurityCode = '9876';
  });
}

function isRight(person: Person, code: string | undefined, isTemporary = false) {
  const expected = isTemporary ? person.temporarySecurityCode : person.securityCode;
  return expected !== undefined && code === expected;
}
