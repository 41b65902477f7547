import { grossToNet, netToGross } from '@/core/money'

/** What a unit costs. The rate is in per cent, or "zw" or "np" where a form offers these, which leave net and gross alike. */
export interface Price {
  net: number | null
  vat: number | string | null
  gross: number | null
}

const grossOf = (net: number | null, vat: Price['vat']) => (net === null ? null : netToGross(net, vat ?? 0))
const netOf = (gross: number | null, vat: Price['vat']) => (gross === null ? null : grossToNet(gross, vat ?? 0))

/** The price after one of its three entries was changed: the gross follows the net and the rate, the net follows the gross. */
export function changePrice(price: Price, change: Partial<Price>): Price {
  const next = { ...price, ...change }
  if ('net' in change) return { ...next, gross: grossOf(next.net, next.vat) }
  if ('gross' in change || next.net === null) return { ...next, net: netOf(next.gross, next.vat) }
  return { ...next, gross: grossOf(next.net, next.vat) }
}
