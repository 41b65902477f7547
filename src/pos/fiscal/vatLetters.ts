// -1 is exempt, -2 not subject
const letters = new Map([
  [23, 'A'],
  [8, 'B'],
  [5, 'C'],
  [0, 'D'],
  [-1, 'E'],
  [-2, 'F'],
  [3, 'G'],
])

/** What a fiscal receipt accepts. */
export const ALLOWED_FISCAL_VAT_RATES: readonly number[] = [...letters.keys()]

/** The rate that a printer's letter stands for. */
export const rateOfLetter = (letter: string): number => [...letters].find(([, known]) => known === letter)?.[0] ?? 0

type Rate = number | string | null | undefined

const wholeRate = (rate: Rate) => Math.round(Number(rate) || 0) + 0

export class VatValidationError extends Error {
  override name = 'VatValidationError'
}

/** The letter by which printers know a VAT rate. */
export function toFiscalVatLetter(rate: Rate): string {
  if (rate === null || rate === undefined)
    throw new VatValidationError('Brak stawki VAT (null/undefined). Sprawdź konfigurację produktu.')
  const letter = letters.get(wholeRate(rate))
  if (!letter)
    throw new VatValidationError(
      `Nieznana stawka VAT: ${rate}% (zaokrąglona: ${wholeRate(rate)}%). Dozwolone: 23, 8, 5, 0, zw(-1), np(-2), 3.`,
    )
  return letter
}

/** Which lines keep a receipt from being printed, in words for the cashier. */
export function validateReceiptVatRates(lines: readonly { name: string; vatRate: Rate }[]): {
  valid: boolean
  errors: string[]
} {
  const errors = lines.flatMap(({ name, vatRate }, index) => {
    const place = `Pozycja "${name}" (nr ${index + 1})`
    if (vatRate === null || vatRate === undefined)
      return `${place}: brak stawki VAT (null). Uzupełnij stawkę VAT w ustawieniach produktu.`
    const rate = wholeRate(vatRate)
    return ALLOWED_FISCAL_VAT_RATES.includes(rate)
      ? []
      : `${place}: nieprawidłowa stawka VAT ${vatRate}% (zaokr. ${rate}%). Dozwolone: 23%, 8%, 5%, 0%, 3%.`
  })
  return { valid: errors.length === 0, errors }
}
