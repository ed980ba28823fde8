import '#/i18n/i18n';

import { AppState } from 'react-native';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';

import { SectionListHeader } from '#/ui/tabs/SectionListHeader';

const HOUR = 60 * 60_000;

afterEach(() => jest.useRealTimers());

test('a day stops being today at midnight, also while the app is in the background', () => {
  jest.useFakeTimers({ now: new Date('2026-03-04T23:30') });
  let header: ReactTestRenderer | undefined;
  act(() => void (header = create(<SectionListHeader sectionDate="Mar 04, 2026" />)));
  const label = () => header?.root.findByProps({ role: 'heading' }).props.children;
  expect(label()).toBe('TODAY');

  act(() => jest.advanceTimersByTime(HOUR));
  expect(label()).toBe('YESTERDAY');

  jest.setSystemTime(new Date('2026-03-06T08:00'));
  act(() => {
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) {
      listener('active');
    }
  });
  expect(label()).toBe('MAR 04, 2026');
});
