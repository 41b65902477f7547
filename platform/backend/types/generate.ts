/*
 * Makes the generated type files from a freshly checked schema and compares them with those on
 * disk, so a run without changes writes nothing. A failure on the way is printed and ends in exit
 * code 1, as stale files do under --check.
 */
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { readCatalogue } from '../data/catalogue'
import { checkedSchema } from '../schema/checkedSchema'
import { roomTypes } from './roomTypes'
import { textFiles } from './textFiles'

/** npm run types: writes tables.gen.ts for every room and the list of all texts; with --check it only says which are stale. */
const check = process.argv.includes('--check')
try {
  const { db } = await checkedSchema()
  const catalogue = await readCatalogue({ run: async (_, sql) => (await db.query(sql)).rows as never })
  const files = roomTypes(catalogue).set(...textFiles())
  // A file that does not exist yet counts as stale.
  const stale = [...files].filter(([file, text]) => !existsSync(file) || readFileSync(file, 'utf8') !== text)
  // Files of rooms that no longer yield types. The glob's paths begin with a slash and the map's
  // keys do not, hence the slice.
  const left = Object.keys(import.meta.glob('/src/**/tables.gen.ts'))
    .map((file) => file.slice(1))
    .filter((file) => !files.has(file))
  if (check) {
    for (const file of [...stale.map(([file]) => file), ...left]) console.error(`${file} is stale`)
    if (stale.length || left.length) process.exitCode = 1
  } else {
    for (const [file, text] of stale) writeFileSync(file, text)
    for (const file of left) rmSync(file)
    console.log(`${files.size} files, ${stale.length + left.length} changed`)
  }
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
