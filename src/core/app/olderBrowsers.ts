// What the code uses and browsers of tills, tablets and guests' phones lack: Safari before 17, Chrome before 120.
// Not enumerable, as the browser's own would be: whoever goes through a list's keys meets none of these.
const add = (owner: object, missing: Record<string, unknown>) => {
  for (const [name, value] of Object.entries(missing))
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true })
}

add(URL, {
  canParse(address: string, base?: string) {
    try {
      return Boolean(new URL(address, base))
    } catch {
      return false
    }
  },
})

add(AbortSignal, {
  timeout(milliseconds: number) {
    const controller = new AbortController()
    setTimeout(() => controller.abort(new DOMException('The operation timed out.', 'TimeoutError')), milliseconds)
    return controller.signal
  },
})

add(Array.prototype, {
  toSorted<T>(this: T[], compare?: (one: T, other: T) => number) {
    return Array.from(this).sort(compare)
  },
  toReversed<T>(this: T[]) {
    return Array.from(this).reverse()
  },
  toSpliced<T>(this: T[], ...change: [start: number, deleted: number, ...added: T[]]) {
    const copy = Array.from(this)
    copy.splice(...change)
    return copy
  },
  with<T>(this: T[], index: number, value: T) {
    const place = index < 0 ? this.length + index : index
    if (place < 0 || place >= this.length) throw new RangeError('Invalid index')
    const copy = Array.from(this)
    copy[place] = value
    return copy
  },
})

export {}
