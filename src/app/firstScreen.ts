import { AppNavigation } from '#/app/AppNavigation';
import { screens } from '#/app/screens';
import { ExpenseFilters } from '#/screens/expenses/filters/ExpenseFilters';
import { ExpenseListItem } from '#/screens/expenses/list/ExpenseListItem';
import { LoadedExpenses } from '#/screens/expenses/list/LoadedExpenses';
import { ExpensesScreen } from '#/screens/expenses/ExpensesScreen';

/**
 * Runs the modules of the first screen. They run when they are first needed, and then the answers
 * are there already; at the start, the phone has nothing else to do than to wait for them.
 */
export const prepareFirstScreen = () => [
  AppNavigation,
  screens,
  ExpensesScreen,
  ExpenseFilters,
  LoadedExpenses,
  ExpenseListItem,
];
