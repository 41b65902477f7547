/**
 * Puts a text into the clipboard and says whether that has it now. Pages that were not served safely have only the old way, by
 * what is selected.
 */
export async function copyText(text: string): Promise<boolean> {
  try {
    if (navigator.clipboard) {
      await navigator.clipboard.writeText(text)
      return true
    }
  } catch {
    return false
  }
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.className = 'k-sr'
  const before = document.activeElement as HTMLElement | null
  // where a dialog keeps the keyboard inside, the field stands in it
  ;(before?.parentElement ?? document.body).append(field)
  field.select()
  try {
    return document.execCommand('copy')
  } finally {
    field.remove()
    before?.focus()
  }
}
