/*
 * Checks the payload rules of the two onboarding events, the order in which validators run, and
 * the shape of event occurrences. The two bare imports matter for their side effect, which is to
 * register the schemas. All tests share one registry, and the second test empties it, so the
 * payload table has to run first.
 */
import {
  createEventOccurrence,
  EventNames,
  eventValidatorRegistry as registry,
  isEventOccurrence,
  testEventValidatorRegistry,
} from '#/contracts/CommonTypes';

import '#/contracts/events/onboardingStatusChanged';
import '#/contracts/events/onboardingStepCompleted';

const step = { accountId: '1', step: 'BankAccountLinked' };
const status = { accountId: '1', eventType: 'IDV started' };

// No validator is registered for 'ping' at this point, so even null passes. Unknown keys such as
// other are accepted, while a version given as text is not.
test.each([
  ['ping', null, true],
  ['onboarding_step_completed', { ...step, version: 2, other: 'x' }, true],
  ['onboarding_step_completed', { ...step, version: '2' }, false],
  ['onboarding_step_completed', { ...step, accountId: '' }, false],
  ['onboarding_step_completed', { ...step, step: 'bank_account_linked' }, false],
  ['onboarding_step_completed', null, false],
  ['onboarding_step_completed', [], false],
  ['onboarding_status_changed', status, true],
  ['onboarding_status_changed', { ...status, eventType: 'IdvStarted' }, false],
  ['onboarding_status_changed', { ...status, userId: null }, false],
])('the payload of %s: %j is valid: %j', (name, payload, isValid) => {
  const result = registry.validate(name, payload);
  expect(result).toEqual(isValid ? { isValid } : { isValid, message: expect.any(String) });
});

test('the first validator that fails ends the run', () => {
  const later = jest.fn();
  registry.addValidator('ping', () => ({ isValid: false, message: 'no' }));
  registry.addValidator('ping', later);
  expect(registry.validate('ping', {})).toEqual({ isValid: false, message: 'no' });
  expect(later).not.toHaveBeenCalled();
  // This is the same object under another name, so the onboarding schemas are removed along with
  // the two 'ping' validators.
  testEventValidatorRegistry.clearValidators();
  expect(registry.validate('ping', {})).toEqual({ isValid: true });
});

test('occurrences keep a time to live only where there is one', () => {
  // A time to live of 0 must leave no ttl key at all, which is why the keys are compared; 60 is
  // kept.
  const occurrence = createEventOccurrence('ping', {}, 'c', 0);
  expect(Object.keys(occurrence)).toEqual(['payload', 'name', 'correlationId']);
  expect(createEventOccurrence('ping', {}, 'c', 60).ttl).toBe(60);
  const others = [null, 'ping', { name: 'ping' }, { name: 1, payload: {} }];
  expect([occurrence, ...others].map(isEventOccurrence)).toEqual([
    true,
    false,
    false,
    false,
    false,
  ]);
  // Equal counts show that no event name is listed twice; adding or removing a name means changing
  // both numbers.
  expect([EventNames.length, new Set(EventNames).size]).toEqual([664, 664]);
});
