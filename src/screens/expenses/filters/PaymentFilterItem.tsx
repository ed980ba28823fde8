import type { ExpensePaymentType } from '#/contracts/expenses/expenses';
import { FilterRow, type FilterRowProps } from '#/screens/expenses/filters/FilterRow';

interface Props extends Omit<FilterRowProps, 'onPress'> {
  type: ExpensePaymentType;
  onPress: (type: ExpensePaymentType) => void;
}

export function PaymentFilterItem({ type, onPress, ...row }: Props) {
  return <FilterRow {...row} onPress={() => onPress(type)} />;
}
