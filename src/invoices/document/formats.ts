import { shortDay, toPolishDay } from '@/core/dates'

export { paperAmount as money } from '@/core/documents'

/** A day, or the day in Poland of an instant. */
export const day = (date: string | null | undefined): string =>
  date ? shortDay(date.length > 10 ? toPolishDay(date) : date) : '—'

const blocks = (number: string, first: number) =>
  [number.slice(0, first), ...(number.slice(first).match(/.{4}/g) ?? [])].join(' ')

/** Polish accounts in their blocks, with and without the country; others as they are written. */
export function accountNumber(written: string): string {
  const number = written.replace(/\s/g, '')
  if (/^PL.{26}$/.test(number)) return `PL ${blocks(number.slice(2), 2)}`
  return number.length < 26 ? number : blocks(number.slice(0, 26), 2) + number.slice(26)
}
