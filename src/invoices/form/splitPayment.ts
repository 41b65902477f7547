/** From this sum on, companies pay each other by split payment. */
const FROM = 15_000

export interface Sale {
  currency: string
  isPrivate: boolean
  amount_gross: number
  amount_vat: number
}

/** Only companies have the account to which the VAT is paid. A sum of nothing says nothing yet: a price may be typed anew. */
const canSplit = ({ isPrivate, amount_gross, amount_vat }: Sale) => !isPrivate && (amount_vat > 0 || amount_gross === 0)

/** A large sum turns the split payment on. It is off again once there is no VAT to split or nobody who could; else only the user turns it off. */
export function splitPaymentAfter(isOn: boolean, before: Sale, now: Sale): boolean {
  if (!canSplit(now)) return isOn && !canSplit(before)
  const isOther = !canSplit(before) || now.amount_gross !== before.amount_gross || now.currency !== before.currency
  return isOn || (isOther && now.currency === 'PLN' && now.amount_gross >= FROM)
}
