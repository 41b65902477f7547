type Waste = { quantity: number; unit: string; reason: string; estimated_value: number | null }

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** To the nearest hundred grams, as the register and the report tell it; in whole grams first, whatever the order of the records. */
export const kilogramsOf = (records: readonly Pick<Waste, 'quantity' | 'unit'>[]): number => {
  const grams = sum(records.map(({ unit, quantity }) => (unit === 'kg' ? Math.round(quantity * 1000) : 0)))
  return Math.round(grams / 100) / 10
}

/** Kilograms, lost money and shares of the reasons. What is counted in other units has no weight. */
export const totalsOf = (records: Waste[]) => ({
  kilograms: kilogramsOf(records),
  value: sum(records.map(({ estimated_value }) => estimated_value ?? 0)),
  reasons: [...new Set(records.map(({ reason }) => reason))].map((reason) => ({
    reason,
    quantity: sum(records.filter((record) => record.reason === reason).map(({ quantity }) => quantity)),
  })),
})
