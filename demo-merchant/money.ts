const WITH_THOUSANDS = new Intl.NumberFormat('en-US', {
  minimumFractionDigits: 2,
  maximumFractionDigits: 2,
});

/** An amount as the server stores it: a decimal text with two places. */
export function decimal(amount: number): string {
  return amount.toFixed(2);
}

/** An amount as people read it: "1,234.50". */
export function moneyText(amount: number): string {
  return WITH_THOUSANDS.format(amount);
}
