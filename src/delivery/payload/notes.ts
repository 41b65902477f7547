/** What must not be read over, in the languages of guests. */
const ALLERGY = /alerg|allerg|uczul|алерг/i

/** Everything that was said about an order in one line, each thing once, allergies first. */
export function joinNotes(...notes: readonly unknown[]): string | null {
  const said = notes.flatMap((note) => (typeof note === 'string' && note.trim()) || [])
  const [urgent, others] = [said.filter((note) => ALLERGY.test(note)), said.filter((note) => !ALLERGY.test(note))]
  const all = [...new Set([...urgent, ...others].map((note) => note.trim()))]
  return (
    all.map((note, index) => (index < all.length - 1 && !/[.!?]$/.test(note) ? `${note}.` : note)).join(' ') || null
  )
}
