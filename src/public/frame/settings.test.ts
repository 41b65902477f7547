/*
 * Checks the marks from being written to being filled in. `fillIn` treats text and structured data
 * differently: text loses whatever stands between the marks of an unmet condition, data loses
 * entries that need a missing setting. `unguardedSettings` is checked on its own, as it judges a
 * document before any value is known.
 */
import { expect, it } from 'vitest'
import { fillIn, ifSetMarks, setting, unguardedSettings } from './settings'

const phone = ifSetMarks(['SUPPORT_PHONE'])
const both = ifSetMarks(['COMPANY_NIP', 'COMPANY_KRS'])
/**
 * Joined by `|` into a single condition, which one of the two is enough to meet.
 */
const either = ifSetMarks([], ['COMPANY_NIP', 'COMPANY_KRS'])
const call = `${phone.start}<a href="tel:${setting('SUPPORT_PHONE')}">Zadzwoń</a>${phone.otherwise}Napisz${phone.end}.`

// In the case of one of two, the inner condition is met but the outer lacks `COMPANY_KRS`. Text
// shows only while all open conditions hold, so just the brackets remain.
it.each([
  ['a sentence with its setting', call, { SUPPORT_PHONE: '+48 1' }, '<a href="tel:+481">Zadzwoń</a>.'],
  ['a sentence without it', call, {}, 'Napisz.'],
  [
    'one of two',
    `(${both.start}${phone.start}a${phone.end}|${both.end})`,
    { COMPANY_NIP: '1', SUPPORT_PHONE: '2' },
    '()',
  ],
  ['what needs either of two, with one', `(${either.start}a${either.end})`, { COMPANY_KRS: '1' }, '(a)'],
  ['what needs either of two, without both', `(${either.start}a${either.end})`, { COMPANY_NAME: '1' }, '()'],
  [
    'signs of HTML',
    `<b>${setting('COMPANY_NAME')}</b>`,
    { COMPANY_NAME: `"A" <&> 'B'` },
    '<b>&quot;A&quot; &lt;&amp;&gt; &#39;B&#39;</b>',
  ],
])('fills in %s', (_, document, settings, filled) => {
  expect(fillIn(document, settings)).toBe(filled)
})

it('leaves out of structured data what is not set, and lets nothing break out of it', () => {
  const data = {
    '@type': 'Organization',
    name: setting('COMPANY_NAME'),
    url: `${setting('SITE_ORIGIN')}/`,
    contactPoint: { '@type': 'ContactPoint', telephone: setting('SUPPORT_PHONE') },
    sameAs: [],
  }
  const document = `<script type="application/ld+json">${JSON.stringify(data)}</script>`
  expect(fillIn(document, { SITE_ORIGIN: 'https://a.pl', COMPANY_NAME: '"</script><b>' })).toBe(
    `<script type="application/ld+json">{"@type":"Organization","name":"\\"\\u003c/script>\\u003cb>","url":"https://a.pl/","sameAs":[]}</script>`,
  )
})

it('finds sentences that would end in nothing', () => {
  // Past the `otherwise` mark the phone number is known to be missing, so using it there is
  // reported.
  const inOther = `${phone.start}${phone.otherwise}${setting('SUPPORT_PHONE')}${phone.end}`
  // Either of the two may have met this condition, so it vouches for neither by itself.
  const inEither = `${either.start}${setting('COMPANY_NIP')}${either.end}`
  const inWrong = `${phone.start}${setting('COMPANY_NIP')}${phone.end}`
  expect(
    [call, inOther, inEither, inWrong, setting('COMPANY_KRS'), setting('SITE_ORIGIN')].map((text) =>
      unguardedSettings(text),
    ),
  ).toEqual([[], ['SUPPORT_PHONE'], ['COMPANY_NIP'], ['COMPANY_NIP'], ['COMPANY_KRS'], []])
})
