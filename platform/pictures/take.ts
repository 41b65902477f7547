/*
 * Takes the chosen pictures in a freshly opened sample restaurant and replaces those files that
 * look different from before. Each picture gets its own page, is packed by a second page that
 * serves as a workshop, and is compared with the file on disk. A picture that fails is reported
 * and the rest go on. At the end, files that have left the list are removed, and browser and
 * server are closed even after an error.
 */
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { chromium, type Page } from 'playwright-core'
import { type Picture, pictures } from '@/public/pictures/list'
import { findBrowser } from '../browser.mjs'
import { keepMockup, mockupFile, mockupPictures } from './mockups'
import { palettePng } from './palettePng'
import { openRestaurant, type Restaurant } from './sampleRestaurant'
import { difference, hasColourfulSigns, pack } from './workshop'

/** npm run pictures: takes the pictures of the site and the help centre, and keeps those that look different. */
const folder = 'src/public/pictures'
const wanted = process.argv.slice(2)
const all = [...pictures, ...mockupPictures]
const chosen = all.filter(({ name }) => wanted.length === 0 || wanted.includes(name))
const unknown = wanted.filter((name) => !all.some((picture) => picture.name === name))
if (unknown.length) {
  console.error(`${folder}/list.ts has no ${unknown.join(', ')}; it has ${all.map(({ name }) => name).join(', ')}.`)
  process.exit(1)
}

/** A control of this name, or else the words themselves. */
async function press(page: Page, name: string): Promise<void> {
  // Several roles are joined into one locator, since the list of pictures gives only a name and
  // not what kind of control bears it.
  const controls = (['button', 'tab', 'link', 'menuitem', 'option', 'radio', 'checkbox'] as const)
    .map((role) => page.getByRole(role, { name, exact: true }))
    .reduce((found, next) => found.or(next))
  const [control, exactly, within] = [controls, page.getByText(name, { exact: true }), page.getByText(name)].map(
    (found) => found.filter({ visible: true }).first(),
  )
  // Waiting for the control or the loose text is enough, because an exact text also matches
  // loosely. If neither shows within ten seconds, the error ends this picture only.
  await control!.or(within!).first().waitFor({ timeout: 10_000 })
  if (await control!.count()) await control!.click()
  // words in a row or a tile, all of which can be pressed, lie under what takes the finger
  else await ((await exactly!.count()) ? exactly! : within!).click({ force: true })
  await page.waitForLoadState('networkidle')
}

async function shoot(restaurant: Restaurant, picture: Picture): Promise<Buffer> {
  // A width under 600 is opened as a telephone with touch; without a width it is a desktop of 1280
  // by 800.
  const { address, width = 1280, height = 800, scale = 1, who = 'owner' } = picture
  const page = await restaurant.open(who, {
    viewport: { width, height },
    deviceScaleFactor: scale,
    hasTouch: width < 600,
    isMobile: width < 600,
  })
  await page.goto(restaurant.addressOf(address), { waitUntil: 'networkidle' })
  // A press of "A › B" presses A, waits until the network is quiet, then presses B.
  for (const name of picture.press?.split(' › ') ?? []) await press(page, name)
  await page.waitForLoadState('networkidle')
  // Otherwise the pointer would rest on what was pressed last, and its hover style would be in the
  // picture.
  await page.mouse.move(0, 0)
  await page.waitForTimeout(700)
  await page.evaluate(() => document.fonts.ready)
  const png = await page.screenshot({ animations: 'disabled', caret: 'hide' })
  await page.context().close()
  return png
}

const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--font-render-hinting=none'] })
const workshop = await browser.newPage()
// This comes before the restaurant opens, because process.exit skips the finally block that would
// stop the server and remove its folder.
if (!(await hasColourfulSigns(workshop))) {
  console.error('This machine has no font with emoji: install one, such as the package fonts-noto-color-emoji.')
  process.exit(1)
}
const restaurant = await openRestaurant(browser)
let changes = 0
const say = (name: string, file: Buffer, what: string) =>
  console.log(`${name.padEnd(32)} ${(file.length / 1000).toFixed(1).padStart(6)} kB  ${what}`)
try {
  for (const picture of chosen) {
    const isMockup = mockupPictures.includes(picture)
    const file = isMockup ? mockupFile(picture.name) : `${folder}/${picture.name}.webp`
    const png = await shoot(restaurant, picture).catch((error: Error) => {
      console.error(`${picture.name.padEnd(32)} could not be taken: ${error.message.split('\n')[0]}`)
      process.exitCode = 1
    })
    if (!png) continue
    const taken = await (isMockup ? palettePng(workshop, png) : pack(workshop, png, picture.limit ?? 60))
    const changed = existsSync(file)
      ? await difference(workshop, readFileSync(file), taken, isMockup ? 'png' : 'webp')
      : null
    // Null stands for a new file and is written too. Only an exact 0 leaves the old file alone,
    // even if its bytes differ; 0.0123 is written and reported as 1.23% changed.
    if (changed !== 0) {
      if (isMockup) keepMockup(picture.name, taken)
      else writeFileSync(file, taken)
      changes++
    }
    say(picture.name, taken, changed === null ? 'new' : changed ? `${(changed * 100).toFixed(2)}% changed` : '')
  }
  // The full list decides here, not the names asked for, so taking a single picture deletes no
  // others that are still listed. The mockups lie in another folder and are not touched.
  for (const file of readdirSync(folder).filter((name) => name.endsWith('.webp')))
    if (!pictures.some(({ name }) => `${name}.webp` === file)) {
      rmSync(`${folder}/${file}`)
      changes++
      console.log(`${file} is no longer in the list, and is gone`)
    }
  console.log(changes ? `${changes} of ${chosen.length} pictures changed` : 'No picture has changed')
} finally {
  await browser.close()
  await restaurant.close()
}
