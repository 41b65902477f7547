import type { Entry } from './database'

const PREFIX = 'kelmora-counted-'
const keyOf = ({ itemId }: Pick<Entry, 'itemId'>) => PREFIX + itemId

/** What a page begins to write into its database while it is being left is lost in Safari; a note is not. */
export function noteEntry(entry: Entry): void {
  try {
    localStorage.setItem(keyOf(entry), JSON.stringify(entry))
  } catch {
    // no room, or no storage at all: the database may still have it
  }
}

/** A newer note of the same product stays. */
export function tearNote(entry: Entry): void {
  try {
    const note = localStorage.getItem(keyOf(entry))
    if (note && (JSON.parse(note) as Entry).typedAt === entry.typedAt) localStorage.removeItem(keyOf(entry))
  } catch {
    // as above
  }
}

export function readNotes(): Entry[] {
  try {
    return Object.keys(localStorage)
      .filter((key) => key.startsWith(PREFIX))
      .map((key) => JSON.parse(localStorage.getItem(key)!) as Entry)
  } catch {
    return []
  }
}
