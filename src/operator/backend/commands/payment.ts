/*
 * Books a payment described on the command line, or takes one back if the first word is "back".
 * Both handlers get the same object; words of the wrong form return null before either is called.
 */
import { command } from '#backend/commands/command'
import { takeBackPayment } from '../payments/takeBackPayment'
import { takePayment } from '../payments/takePayment'

const day = /^\d{4}-\d\d-\d\d$/

/** What a bank or a payment service tells, brought by whoever reads its messages. */
export default command({
  usage: `[back] <token of the company> <amount with VAT>[EUR] <first day> <last day> ["what for"]
  npm run payment -- 5260250274 246.00 2027-01-01 2027-01-31 "Subskrypcja Kelmora"
  npm run payment -- back 5260250274 246.00 2027-01-01 2027-01-31`,
  async work(words, backend) {
    const isBack = words[0] === 'back'
    const [token, sum, from, until, description, ...rest] = isBack ? words.slice(1) : words
    // "246,5EUR" gives 246,5 and EUR, and "246.00" gives no currency, so PLN is used. "1.234" does
    // not match, as two decimals are the most.
    const [, amount, currency] = /^(\d+(?:[.,]\d\d?)?)([A-Z]{3})?$/.exec(sum ?? '') ?? []
    if (!token || !amount || !day.test(from ?? '') || !day.test(until ?? '') || rest.length) return null
    return (isBack ? takeBackPayment : takePayment)(backend, {
      token,
      amount: Number(amount.replace(',', '.')),
      currency: currency ?? 'PLN',
      from: from!,
      until: until!,
      description: description?.trim() || null,
    })
  },
})
