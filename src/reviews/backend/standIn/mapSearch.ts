import type { FoundPlace } from '../ranks/mapSearch'

const others =
  'Ogień i Mąka, Pod Wezuwiuszem, Neapol 12, Ciasto Matka, Trzy Oliwki, Bufala, Dwa Piece, Pizza na Rogu, Forno, Rukola, Mozzarella i Spółka, Złota Blacha, Włoska Robota, Pomidor, Bazylia, Piec i Basta, Kamienny Piec, Prosto z Blachy, Cztery Sery, Nocna Pizza, Mała Italia'.split(
    ', ',
  )

/** Plays the search on the map for the sample restaurant, whose place changes with the words and a little from day to day. */
export function playMapSearch(keyword: string, location: string, own: FoundPlace, now = Date.now()): FoundPlace[] {
  const asked = Buffer.from(`${keyword} ${location}`).reduce((sum, byte) => (sum * 31 + byte) % 9973, 7)
  const day = Math.floor(now / 86_400_000)
  const place = Math.max(0, (asked % 24) - 2 + ((day * 7) % 3))
  const found: FoundPlace[] = others.map((_, index) => ({ name: others[(index + asked) % others.length]! }))
  found.splice(place, 0, own)
  return found.slice(0, 20)
}
