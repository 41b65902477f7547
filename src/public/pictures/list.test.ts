/*
 * Keeps three things in step: the list of pictures, the files in the folder and the names used in
 * the sources. Paths start at the project's root, so the test has to run from there.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { pictures } from './list'

const listed = pictures.map(({ name }) => `${name}.webp`)

it('has each picture that is listed, and each that pages and articles show is listed, and no other', () => {
  // A name listed twice fails here too, as the folder has it once.
  expect(listed.toSorted()).toEqual(readdirSync('src/public/pictures').filter((name) => name.endsWith('.webp')))
  // Finds only names written out with their extension. The file is kept beside each name so that a
  // failure tells where it stands.
  const shown = readdirSync('src/public', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(tsx?|md)$/.test(file) && !/README|\.test\./.test(file))
    .flatMap((file) =>
      [...readFileSync(`src/public/${file}`, 'utf8').matchAll(/[\w-]+\.webp/g)].map(([name]) => `${name} in ${file}`),
    )
  expect(shown.filter((each) => !listed.includes(each.split(' ')[0]!))).toEqual([])
  const names = new Set(shown.map((each) => each.split(' ')[0]!))
  // A phone picture counts as used when its wide namesake is: 'stock-phone.webp' passes if
  // 'stock.webp' is named somewhere.
  expect(listed.filter((name) => !names.has(name) && !names.has(name.replace('-phone', '')))).toEqual([])
})
