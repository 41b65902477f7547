import { useState } from 'react'

/**
 * Tells an entry that comes back to its editor from one that somebody else has put there. On a slow machine letters are typed
 * faster than pages are drawn: what comes back is then older than the text, and taking it over would lose the latest letters.
 */
export class Echoes<Value> {
  private told: Value[] = []

  tell(value: Value): void {
    this.told.push(value)
  }

  isEcho(value: Value): boolean {
    const place = this.told.lastIndexOf(value)
    // those before it do not come any more
    this.told = place < 0 ? [] : this.told.slice(place)
    return place >= 0
  }
}

export const useEchoes = <Value>() => useState(() => new Echoes<Value>())[0]
