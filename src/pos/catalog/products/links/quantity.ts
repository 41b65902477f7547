/** What somebody typed as a quantity: the first comma is a decimal one, and nothing, 0 or no number is one piece. */
export const parseQuantity = (text: string): number => Number.parseFloat(text.replace(',', '.')) || 1
