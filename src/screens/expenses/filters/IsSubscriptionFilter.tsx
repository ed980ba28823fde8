import { useTranslation } from 'react-i18next';

import { FilterItemProps } from '#/screens/expenses/filters/FilterItemProps';
import { FilterRow, type FilterRowProps } from '#/screens/expenses/filters/FilterRow';

export function IsSubscriptionFilter(props: Pick<FilterRowProps, 'isSelected' | 'onPress'>) {
  const { t } = useTranslation();
  return <FilterRow {...FilterItemProps(undefined, t, false, true)} {...props} />;
}
