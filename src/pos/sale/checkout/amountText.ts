/** A typed amount; nothing for what is not one. */
export function amountIn(text: string): number | null {
  const typed = text.trim().replace(',', '.')
  const amount = Number(typed)
  return typed && Number.isFinite(amount) ? amount : null
}
