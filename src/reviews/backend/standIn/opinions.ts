import type { PlayedReview } from './world'

/**
 * `placeRoutes` shows an account only to a caller whose `owner` equals this one.
 */
export const sampleAccount = { name: 'accounts/1001', accountName: 'Trzy Piece', owner: 'magda@piec.example' }

/**
 * The number runs through the name, the place id and both links, so they stay in step.
 */
const place = (number: number, title: string, addressLines: string[], locality: string, postalCode: string) => ({
  name: `locations/${number}`,
  information: {
    title,
    storefrontAddress: { regionCode: 'PL', addressLines, locality, postalCode },
    metadata: {
      canModifyServiceList: true,
      canHaveFoodMenus: true,
      placeId: `sample-place-${number}`,
      mapsUri: `https://maps.google.com/?cid=${number}`,
      newReviewUri: `https://search.google.com/local/writereview?placeid=sample-place-${number}`,
    },
  },
})

/** The sample restaurant's places; the first one is connected from the start. */
export const samplePlaces = [
  place(5001, 'Piec na Lipowej', ['ul. Lipowa 14'], 'Warszawa', '00-316'),
  place(5002, 'Piec na Wodnej', ['ul. Wodna 3'], 'Piaseczno', '05-500'),
]

/**
 * A `null` text is a rating without words, and a third element is the owner's own reply to that
 * text.
 */
const written: [stars: 1 | 2 | 3 | 4 | 5, text: string | null, reply?: string][] = [
  [5, 'Najlepsza pizza w okolicy, ciasto chrupiące na brzegach i miękkie w środku. Wrócimy na pewno!'],
  [4, 'Bardzo smacznie, tylko w piątek wieczorem trzeba poczekać na stolik. Obsługa uśmiechnięta.'],
  [2, 'Czekaliśmy na zamówienie ponad godzinę, a pizza przyszła letnia. Szkoda, bo poprzednio było świetnie.'],
  [5, null],
  [
    5,
    'Burrata, dobre wino i pan Kuba, który wszystko potrafi doradzić. Polecam na randkę.',
    'Dziękujemy! Kuba już wie i jest dumny.',
  ],
  [3, 'Jedzenie w porządku, ale głośno i ciasno między stolikami.'],
  [5, 'Margherita jak w Neapolu. Dzieci dostały ciasto do zabawy i mieliśmy godzinę spokoju :)'],
  [5, 'The best pizza we had in Warsaw. Friendly staff and they speak English!'],
  [
    1,
    'W dostawie zabrakło połowy zamówienia i nikt nie odbierał telefonu.',
    'Przepraszamy, to nasz błąd. Zwróciliśmy pieniądze i zapraszamy na pizzę na nasz koszt.',
  ],
  [4, 'Fajne miejsce, ceny uczciwe. Deser tiramisu obowiązkowo.'],
  [5, 'Дуже смачна піца і привітний персонал. Дякуємо!'],
  [5, 'Zamawiamy co tydzień do biura, zawsze na czas i gorące.', 'Dziękujemy, do zobaczenia w przyszłym tygodniu!'],
  [4, null],
  [5, 'Pizza z kurkami to mistrzostwo. Ogródek latem przepiękny.'],
  [3, 'Ciasto dobre, dodatków mogłoby być więcej.', 'Dziękujemy za szczerość, przekazaliśmy to kuchni.'],
  [5, 'Obsługa na medal, pani Ola pamiętała, co zamawialiśmy poprzednio!'],
  [
    2,
    'Rezerwacja zaginęła i staliśmy dwadzieścia minut przy barze.',
    'Bardzo nam przykro. Rezerwacje prowadzimy teraz w jednym miejscu.',
  ],
  [5, 'Lemoniada z dziką różą i pizza z piekarnika opalanego drewnem. Czego chcieć więcej?'],
]

const guests =
  'Anna Wrona, Piotr Zalewski, Marta K., Michał Trojan, Karolina Lis, Emma Brown, Олена Коваль, Janusz Bąk, Zofia Maj, Tomasz R., Ewa Sowa, Kamil Dudek, Natalia Pawlak'.split(
    ', ',
  )

/**
 * Ordered from one star up, since `stars - 1` is used as the index.
 */
const starWords = ['ONE', 'TWO', 'THREE', 'FOUR', 'FIVE'] as const
const hour = 3_600_000

/** What guests have written of a place, from this morning back over two years. */
export function makeOpinions(location: string, now = Date.now()): PlayedReview[] {
  // `locations/5001` gives 5001 % 18 = 15 and `locations/5002` gives 16, so neighbouring places
  // begin at different texts.
  const shift = Number(location.replace(/\D/g, '')) % written.length
  return Array.from({ length: 140 }, (_, index) => {
    // A step of 5 shares no factor with the 18 texts, so all of them come up before one repeats.
    // The guests go round by 7 among 13 in the same way, and a text meets the same guest again
    // only after 234 reviews. Changing the length of either list can break this.
    const [stars, text, reply] = written[(index * 5 + shift) % written.length]!
    // denser towards today, and written in the afternoon and evening
    const days = Math.floor((index / 12) ** 2 * 5 + index / 6)
    // Today's reviews count back from `now`, because 20:00 UTC may still lie ahead and would date
    // them in the future.
    const evening = days === 0 ? now : new Date(now).setUTCHours(20, 0, 0, 0)
    // Index 12 falls 5 + 2 = 7 days back and index 139 falls 694. The minutes taken off stay below
    // 300, so earlier days hold times between 15:01 and 20:00 UTC.
    const at = new Date(evening - days * 24 * hour - ((index * 37) % 300) * 60_000)
    const written_at = at.toISOString()
    // new ones wait, older ones have been answered
    const answered = reply ?? (index > 25 && text ? 'Dziękujemy za opinię i do zobaczenia!' : null)
    // The reply is dated 20 hours after the review but not later than `now`, which matters for the
    // newest ones that carry a reply of their own.
    return {
      reviewId: `${location.replace('/', '-')}-${index + 1}`,
      reviewer: { displayName: guests[(index * 7 + shift) % guests.length]! },
      starRating: starWords[stars - 1]!,
      ...(text && { comment: text }),
      createTime: written_at,
      updateTime: written_at,
      ...(answered && {
        reviewReply: { comment: answered, updateTime: new Date(Math.min(now, at.getTime() + 20 * hour)).toISOString() },
      }),
    }
  })
}
