// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'

/**
 * `vi.mock` calls are lifted above the imports, so what their factories use must be hoisted too.
 * Tests change this one object in place, because the mocks hold on to it.
 */
const profile = vi.hoisted(() => ({
  user: null as { id: string } | null,
  /** What reading and writing it answer, one after the other; the last answer stays. */
  answers: [] as { data?: unknown; error: unknown }[],
  asked: [] as unknown[],
}))
// The user is looked up at each call, so a test can sign somebody in after the mock is set up.
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: profile.user }) }))
vi.mock('@/core/client/backendClient', () => {
  const ask = (what: unknown) => {
    profile.asked.push(what)
    // With a failure and then 'en' queued, the first question gets the failure and all later ones
    // get 'en'.
    const answer = profile.answers.length > 1 ? profile.answers.shift() : profile.answers[0]
    // A write is awaited directly while a read may end in `maybeSingle`; both ways give the one
    // answer taken above, so a question never uses up two.
    return Object.assign(Promise.resolve(answer), { maybeSingle: () => Promise.resolve(answer) })
  }
  const table = {
    select: () => ({ eq: () => ask('read') }),
    // The written values themselves are recorded, so a test can compare exactly what was sent to
    // the profile.
    update: (values: object) => ({ eq: () => ask(values) }),
  }
  return { backendClient: { from: () => table } }
})

const notices: string[] = []

/** The application's texts as a page finds them that was left in this language. */
async function openPage(stored: string | null) {
  // Emptying the module registry makes the imports below run the modules anew, so they start from
  // the storage filled here and not from the language of the test before.
  vi.resetModules()
  if (stored !== null) localStorage.setItem('kelmora_language', stored)
  const texts = await import('@/core/texts')
  // `translate` answers at once, so the first texts must have arrived before a test calls it.
  await (
    await import('./translations')
  ).firstTexts
  // Imported after the reset, so that the spies sit on the same `notify` that the fresh modules
  // use.
  const { notify } = await import('@/core/ui')
  const hear = (mark: string) => (text: unknown) => {
    notices.push(`${mark} ${String(text)}`)
    return ''
  }
  vi.spyOn(notify, 'success').mockImplementation(hear('✓'))
  vi.spyOn(notify, 'error').mockImplementation(hear('✗'))
  return texts
}

beforeEach(() => {
  localStorage.clear()
  Object.assign(profile, { user: null, answers: [{ data: null, error: null }], asked: [] })
  // Emptied in place, as the array is a constant that the spies push to.
  notices.length = 0
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

// A code must match exactly: 'en-US' is not shortened to 'en' but starts in Polish, like the
// unlisted 'de'.
it.each([
  [null, 'pl', 'Zapisz'],
  ['en', 'en', 'Save'],
  ['de', 'pl', 'Zapisz'],
  ['en-US', 'pl', 'Zapisz'],
])(
  'starts a device that stored %s in %s',
  async (stored, language, text) => {
    const { translate } = await openPage(stored)
    expect(translate('common.save')).toBe(text)
    // The language settled on is also written back, so a stored 'de' is replaced by 'pl'.
    expect([localStorage.getItem('kelmora_language'), document.documentElement.lang]).toEqual([language, language])
    // the first page compiles the texts of all rooms
  },
  30_000,
)

it('starts in Polish where the storage is closed', async () => {
  // Both reading and writing throw here, and the start must survive each of them.
  vi.spyOn(Storage.prototype, 'getItem').mockImplementation(() => {
    throw new Error('denied')
  })
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('denied')
  })
  // With null `openPage` skips its own `setItem`, which would throw under the spy above.
  expect((await openPage(null)).translate('common.save')).toBe('Zapisz')
})

describe('a text', () => {
  // Covers the fallbacks in turn: a text missing in the language comes in Polish, an unknown key
  // comes back itself or as the given default, and a second string can also name a text within a
  // group. The last case shows that a filled-in name is neither escaped nor read as a pattern, so
  // its $t(...), {{x}} and $& stay as typed.
  it.each([
    ['en', 'common.saved', undefined, 'Zapisano'],
    ['uk', 'nav.loyalty', undefined, 'Program lojalnościowy'],
    ['en', 'nobody.wrote.this', undefined, 'nobody.wrote.this'],
    ['en', 'nobody.wrote', 'Own: words', 'Own: words'],
    ['uk', 'common', 'save', 'Зберегти'],
    ['uk', 'common.inDays', { days: 5 }, 'через 5 днів'],
    ['en', 'settings.passwordExpiresIn', undefined, 'Password expires in {days} days.'],
    ['pl', 'tasks.newTaskBanner.titleMany', { count: 5 }, 'Nowe zadania: 5'],
    [
      'en',
      'settings.deleteOrgButton',
      { name: 'A & <b> $t(common.save) {{x}} $&' },
      'Delete organization "A & <b> $t(common.save) {{x}} $&"',
    ],
  ])('in %s: %s', async (language, key, values, text) => {
    // The cast lets the table use keys that do not exist, which the typed `translate` would
    // refuse.
    const translate = (await openPage(language)).translate as (key: string, values?: unknown) => string
    expect(translate(key, values)).toBe(text)
  })
})

describe('a signed-in person', () => {
  async function showScreens(stored: string) {
    const { TextsProvider, useLanguage } = await openPage(stored)
    const { useKitTexts } = await import('@/core/ui')
    let language!: ReturnType<typeof useLanguage>
    const Screen = () => {
      language = useLanguage()
      return <p>{`${language.t('common.save')}, ${useKitTexts().next}`}</p>
    }
    // Unmounting first makes each draw a fresh mount, which gives the screens a new occasion to
    // ask the profile.
    const draw = async () => {
      cleanup()
      // Two screens are drawn at once to show that they share one question. The async `act` lets
      // the profile's answer arrive before anything is checked.
      await act(async () => render([<Screen key="1" />, <Screen key="2" />], { wrapper: TextsProvider }))
    }
    await draw()
    return {
      draw,
      shown: () => screen.getAllByText(/./).map((line) => line.textContent),
      // `language` is read when the choice is made, so it is the hook's result from the latest
      // render.
      choose: (code: 'pl' | 'en' | 'uk') => act(() => language.setLanguage(code)),
    }
  }

  // An empty profile leaves the device's language alone. An unlisted 'xx' shows Polish words yet
  // is stored as it came.
  it.each([
    ['uk', 'Зберегти, Наступна', 'uk'],
    ['pl', 'Zapisz, Następna', 'pl'],
    [null, 'Zapisz, Następna', 'pl'],
    ['xx', 'Zapisz, Następna', 'xx'],
  ])('whose profile says %s finds it on every screen, with one question', async (preferred_language, text, stored) => {
    Object.assign(profile, { user: { id: 'anna' }, answers: [{ data: { preferred_language }, error: null }] })
    const { shown } = await showScreens('pl')
    expect(shown()).toEqual([text, text])
    expect(profile.asked).toEqual(['read'])
    expect(localStorage.getItem('kelmora_language')).toBe(stored)
  })

  it('is asked for again after a failure', async () => {
    // The first draw uses up the failure, and the second draw finds 'en'.
    const answers = [{ error: { message: 'no network' } }, { data: { preferred_language: 'en' }, error: null }]
    Object.assign(profile, { user: { id: 'anna' }, answers })
    const { draw, shown } = await showScreens('pl')
    await draw()
    expect(shown()).toEqual(['Save, Next', 'Save, Next'])
  })

  // An empty object counts as an error since it is not null. The screens switch to English even
  // when the profile refuses, and the notice already speaks the new language.
  it.each([
    ['kept in the profile', { id: 'anna' }, null, [{ preferred_language: 'en' }], '✓ Language has been changed'],
    ['refused by it', { id: 'anna' }, {}, [{ preferred_language: 'en' }], '✗ Failed to change language'],
    ['of nobody signed in', null, null, [], '✓ Language has been changed'],
  ])('hears how the choice went: %s', async (_, user, error, written, notice) => {
    Object.assign(profile, { user })
    const { choose, shown } = await showScreens('pl')
    // Set after the first draw, so the read made while mounting neither takes this answer nor
    // appears among the questions compared below.
    Object.assign(profile, { answers: [{ error }], asked: [] })
    await choose('en')
    expect([shown(), profile.asked, notices]).toEqual([['Save, Next', 'Save, Next'], written, [notice]])
  })
})
