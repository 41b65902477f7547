export interface Note {
  id: string
  text: string
  created_at: string
  created_by?: string
  created_by_name: string
}

/** A history of notes as it is stored, the oldest first: a list, or from former times the text of one. */
export function notesOf(stored: unknown): Note[] {
  if (Array.isArray(stored)) return stored as Note[]
  try {
    return typeof stored === 'string' ? notesOf(JSON.parse(stored)) : []
  } catch {
    return []
  }
}
