/** The ten digits of a Polish tax number, however it was written; null for anything else. */
export function nipIn(text: string | null | undefined): string | null {
  const digits = (text ?? '').replace(/\D/g, '')
  return digits.length === 10 ? digits : null
}

const weights = [6, 5, 7, 2, 3, 4, 5, 6, 7]

/** Whether this is a company's tax number, by its check digit; how it is divided does not matter. */
export function isValidNip(text: string | null | undefined): boolean {
  const digits = nipIn(text)
  // ten zeros have a right check digit, too
  if (!digits || digits.startsWith('0')) return false
  const sum = weights.reduce((total, weight, place) => total + weight * Number(digits[place]), 0)
  return sum % 11 === Number(digits[9])
}
