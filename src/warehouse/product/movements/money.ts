/** What sold goods cost, with the VAT of their purchase, and what was earned by them. */
export function earnedBy(
  { total_value, revenue }: { total_value: number | null; revenue: number | null },
  purchaseVat: number | null,
) {
  const cost = Math.abs(total_value ?? 0) * (1 + (purchaseVat ?? 0) / 100)
  return { cost, revenue: revenue ?? 0, profit: (revenue ?? 0) - cost }
}
