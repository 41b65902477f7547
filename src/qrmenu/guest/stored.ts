/** What a page keeps on the phone, as JSON. What cannot be read is removed. */

/** Where the phone keeps nothing, it lasts as long as the page. */
const inMemory = new Map<string, string>()

export function readStored<Value>(key: string): Value | null {
  try {
    const text = inMemory.get(key) ?? localStorage.getItem(key)
    return text === null ? null : (JSON.parse(text) as Value)
  } catch {
    forget(key)
    return null
  }
}

export function store(key: string, value: unknown): void {
  const text = JSON.stringify(value)
  try {
    localStorage.setItem(key, text)
    inMemory.delete(key)
  } catch {
    // full, or switched off
    inMemory.set(key, text)
  }
}

export function forget(key: string): void {
  inMemory.delete(key)
  try {
    localStorage.removeItem(key)
  } catch {
    // nothing is kept there
  }
}
