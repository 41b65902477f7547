/** What a line holds at most. */
export const MAX_QUANTITY = 9999

export const toQuantity = (pieces: number): number => Math.min(Math.max(Math.trunc(pieces) || 1, 1), MAX_QUANTITY)
