/*
 * Sends one counted text through `dictionaryOf` into a real i18next, to prove that the key endings
 * written by the dictionary are those i18next looks up for a number.
 */
import i18next from 'i18next'
import { expect, it } from 'vitest'
import { dictionaryOf } from './roomTexts'

/**
 * In Polish this becomes steps_one, steps_few and steps_many, plus a plain `steps` that holds the
 * last form.
 */
const rooms = [
  { x: { steps: ['{{count}} krok|{{count}} kroki|{{count}} kroków', '{{count}} step|{{count}} steps', undefined] } },
] as const
/**
 * An instance of its own keeps this setup away from the global i18next.
 */
const speaker = i18next.createInstance()

it('gives a counted word the form of its number', async () => {
  await speaker.init({
    resources: {
      pl: { translation: dictionaryOf(rooms, 'pl') },
      en: { translation: dictionaryOf(rooms, 'en') },
    },
  })
  // In Polish 22 takes the form of 3, not that of 5. In English 3, 5 and 22 find no form under
  // their own ending and fall back to the plain key, which holds "{{count}} steps".
  const say = (lng: string) => [1, 3, 5, 22].map((count) => speaker.t('x.steps', { count, lng }))
  expect(say('pl')).toEqual(['1 krok', '3 kroki', '5 kroków', '22 kroki'])
  expect(say('en')).toEqual(['1 step', '3 steps', '5 steps', '22 steps'])
})
