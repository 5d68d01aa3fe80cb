const money = new Intl.NumberFormat('en-US', { style: 'currency', currency: 'USD' });

/** As lists show an amount, such as "$1,250.00". */
export const dollars = (amount: number) => money.format(amount);
