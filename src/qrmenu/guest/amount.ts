/** "34.00 zł" */
export const formatAmount = (amount: number) => `${amount.toFixed(2)} zł`
