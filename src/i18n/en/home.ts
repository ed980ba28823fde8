export const home = {
  noExpenses: 'No expenses',
  welcomeUser: 'Welcome, {{user}}',
};
