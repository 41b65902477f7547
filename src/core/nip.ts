/** The ten digits of a Polish tax number, however it was written; null for anything else. */
export function nipIn(text: string | null | undefined): string | null {
  const digits = (text ?? '').replace(/\D/g, '')
  return digits.length === 10 ? digits : null
}
