type Waste = { quantity: number; unit: string; reason: string; estimated_value: number | null }

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** Kilograms, lost money and shares of the reasons. What is counted in other units has no weight. */
export const totalsOf = (records: Waste[]) => ({
  kilograms: sum(records.map(({ unit, quantity }) => (unit === 'kg' ? quantity : 0))),
  value: sum(records.map(({ estimated_value }) => estimated_value ?? 0)),
  reasons: [...new Set(records.map(({ reason }) => reason))].map((reason) => ({
    reason,
    quantity: sum(records.filter((record) => record.reason === reason).map(({ quantity }) => quantity)),
  })),
})
