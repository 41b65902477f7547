import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { basename, dirname } from 'node:path'
import { getPolishToday } from '@/core/dates'
import { MOCKUP_CATALOGUE } from '@/public/mockups/catalogue'
import type { Picture } from '@/public/pictures/list'

const days = 'src/public/mockups/taken.json'

/** Those that are offered for download; they lie where the site serves files under their own names. */
export const mockupPictures: Picture[] = MOCKUP_CATALOGUE.map(({ file, previewRoute, viewport }) => ({
  name: basename(file, '.png'),
  address: previewRoute,
  ...viewport,
  scale: 2,
  who: 'guest',
}))

export const mockupFile = (name: string) => `src/public/frame/root/mockups/${name}.png`

/** Keeps the picture, and the day on which it was taken for the list that offers it. */
export function keepMockup(name: string, picture: Buffer): void {
  const file = mockupFile(name)
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, picture)
  const known = JSON.parse(readFileSync(days, 'utf8')) as Record<string, string>
  writeFileSync(days, `${JSON.stringify({ ...known, [name]: getPolishToday() }, null, 2)}\n`)
}
