/**
 * Suggests a product by its name: an equal name wins, then one that contains the other, then the
 * one that shares the most words. Words of one or two letters don't count.
 */
const wordsOf = (name: string) => name.split(/\s+/).filter((word) => word.length > 2)

const likely = 0.5

/** The buyer's product that a seller's product of this name most likely is. */
export function suggestProductMatch<Product extends { name: string }>(
  name: string,
  products: readonly Product[],
): Product | undefined {
  const wanted = name.toLowerCase().trim()
  if (!wanted) return undefined
  const known = products.map((product) => ({ product, name: product.name.toLowerCase().trim() }))
  // An empty stock name is barred, since every text contains the empty one.
  const sure =
    known.find((other) => other.name === wanted) ??
    known.find((other) => other.name && (other.name.includes(wanted) || wanted.includes(other.name)))
  if (sure) return sure.product

  const words = wordsOf(wanted)
  let best: Product | undefined
  let bestScore = 0
  for (const { product, name } of known) {
    const others = wordsOf(name)
    const shared = words.filter((word) => others.some((other) => other.includes(word) || word.includes(other)))
    // 'mąka pszenna typ 500' shares 2 words with 'Mąka pszenna 25kg', and 2 of 4 just reaches 0.5.
    // The longer name divides, and 1 avoids division by zero.
    const score = shared.length / Math.max(words.length, others.length, 1)
    // On a tie the earlier product stays.
    if (score >= likely && score > bestScore) {
      best = product
      bestScore = score
    }
  }
  return best
}
