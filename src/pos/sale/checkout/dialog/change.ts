import { toGrosze } from '@/core/money'

/** Notes and coins, in grosze. */
const pieces = [50000, 20000, 10000, 5000, 2000, 1000, 500, 200, 100, 50, 20, 10, 5, 2, 1]

/** "100 zł, 2 × 2 zł, 10 gr": what a cashier takes out of the drawer. */
export function inPieces(amount: number): string {
  let left = toGrosze(amount)
  const taken: string[] = []
  for (const piece of pieces) {
    const count = Math.floor(left / piece)
    left -= count * piece
    const name = piece >= 100 ? `${piece / 100} zł` : `${piece} gr`
    if (count > 0) taken.push(count > 1 ? `${count} × ${name}` : name)
  }
  return taken.join(', ')
}

const [MOST_ZLOTY, MOST_GROSZE] = [6, 2]

/** The amount as it stands after a key of the pad: a digit, a comma, or the one that takes the last sign away. */
export function typed(amount: string, key: string): string {
  if (key === 'Backspace') return amount.slice(0, -1)
  const [zloty = '', grosze] = amount.split(',')
  if (key === ',') return grosze === undefined ? `${zloty || '0'},` : amount
  if (grosze !== undefined) return grosze.length < MOST_GROSZE ? amount + key : amount
  return zloty.length < MOST_ZLOTY ? (zloty === '0' ? key : zloty + key) : amount
}

/** The same for an amount typed or pasted at once. */
export const cleaned = (text: string): string => (text.replace('.', ',').match(/[\d,]/g) ?? []).reduce(typed, '')
