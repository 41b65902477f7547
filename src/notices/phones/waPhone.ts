/** A number as the gateway takes it: digits alone, a Polish one with its 48. */
export function normalizeWaPhone(phone: string): string {
  const digits = phone.replace(/\D/g, '').replace(/^00/, '')
  return digits.length === 9 ? `48${digits}` : digits
}

interface Numbers {
  employee_name: string | null
  original_phone: string | null
  wa_phone: string | null
}

/** Whose number it is, by its digits. */
export function buildPhoneDirectory(rows: readonly Numbers[]): Map<string, string> {
  const names = new Map<string, string>()
  for (const { employee_name, ...numbers } of rows)
    for (const phone of [numbers.original_phone, numbers.wa_phone])
      if (phone && employee_name)
        for (const key of [phone.replace(/\D/g, ''), normalizeWaPhone(phone)]) names.set(key, employee_name)
  return names
}
