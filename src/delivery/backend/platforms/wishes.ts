/** What a guest wants of the whole order, what he must not eat first of all. */
export function wishesOf({
  allergy,
  remarks = [],
  taxId,
}: {
  allergy?: string | null
  remarks?: readonly (string | null)[]
  /** of the company that wants an invoice */
  taxId?: string | null
}): string | null {
  const told = [allergy && `ALERGIA: ${allergy}`, ...remarks, taxId && `Faktura na NIP ${taxId}`]
  return told.filter(Boolean).join('. ') || null
}
