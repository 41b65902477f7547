const weights = [6, 5, 7, 2, 3, 4, 5, 6, 7]

export const nipDigits = (text: string) => text.replace(/\D/g, '')

/** Whether this is a company's tax number; how it is divided does not matter. */
export function isValidNip(text: string): boolean {
  const digits = nipDigits(text)
  if (digits.length !== 10) return false
  const sum = weights.reduce((total, weight, place) => total + weight * Number(digits[place]), 0)
  return sum % 11 === Number(digits[9])
}
