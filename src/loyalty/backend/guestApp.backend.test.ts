/*
 * Checks how a web address leads to the white-label app of a company, and who may change that app.
 * The first test asks the resolver from `guestApps` for one address after another while it alters
 * the rows underneath; the second goes to the table directly with the claims of different people.
 * Both work on the rows set up at the start, and the second finds its row by organization, because
 * the slug changes on the way.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { nobody, service, type Claims, type Value } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { makeHouse, makePerson, type House } from '#backend/testing/people'
import { guestApps } from '#backend/web/guestApps'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
let other: House
const ask = <Row = Record<string, unknown>>(sql: string, values: Value[] = [], who: Claims = service) =>
  database.run<Row>(who, sql, values)
/**
 * Leaving `who` out passes `undefined` on to `ask`, which then falls back to `service`.
 */
const add = ({ organization }: House, slug: string, custom_domain: string | null, who?: Claims) =>
  ask(
    `insert into white_label_apps (organization_id, slug, custom_domain, app_name, is_active) values ($1, $2, $3, 'Piec', true)`,
    [organization, slug, custom_domain],
    who,
  )

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  other = await makeHouse(database)
  // Each branch gets an active menu; the first test later expects the branch of the house in the
  // answer for its app.
  for (const { branch, organization } of [house, other])
    await ask('insert into qr_menu_configs (branch_id, organization_id, is_active) values ($1, $2, true)', [
      branch,
      organization,
    ])
  await add(house, 'piec', 'zamow.piec.pl')
})
afterAll(() => database?.close())

it('answers at the app’s addresses alone, and only while it is on', async () => {
  const settings: Record<string, string> = {
    WHITE_LABEL_DOMAIN: 'kelmora.pl',
    PRODUCT_WEB_ORIGIN: 'https://kelmora.pl',
  }
  const get = (name: string) => settings[name] ?? null
  const at = guestApps({ database, settings: { publicUrl: 'https://app.kelmora.pl', get } } as unknown as Backend)
  // another company names the first one's address and the product's as its own domain
  await add(other, 'inny', 'piec.kelmora.pl')
  // Keeps the two empty answers apart. In the cases below, `false` comes for an address where an
  // app is looked for and none is found, and `null` for an address that is not taken for one of an
  // app at all.
  const found = async (address: string) => {
    const app = await at(new URL(address), true)
    return app ? app.slug : app
  }
  // `?slug=Piec` finds `piec`, so the case of the letters does not matter. An unknown name under
  // the product's domain gives `false`, while an unknown foreign domain gives `null`.
  const cases: [string, string | false | null][] = [
    ['https://piec.kelmora.pl/', 'piec'],
    ['https://zamow.piec.pl/menu/1', 'piec'],
    ['https://app.kelmora.pl/?slug=Piec', 'piec'],
    ['https://nikt.kelmora.pl/', false],
    ['https://app.kelmora.pl/?slug=nikt', false],
    ['https://app.kelmora.pl/', null],
    ['https://www.kelmora.pl/', null],
    ['http://192.168.1.5:4700/', null],
    ['https://kasa.lokal.pl/', null],
  ]
  for (const [address, expected] of cases) expect(await found(address), address).toBe(expected)
  // Even when a company claims the product's own address as its domain, that address stays with
  // the product.
  await ask(`update white_label_apps set custom_domain = 'app.kelmora.pl' where slug = 'inny'`)
  expect(await found('https://app.kelmora.pl/')).toBeNull()
  await ask(`update white_label_apps set custom_css = 'h1 { color: red }' where slug = 'piec'`)
  const app = await at(new URL('https://piec.kelmora.pl/'), true)
  expect(app).toMatchObject({ branches: [{ id: house.branch }], custom_css: 'h1 { color: red }' })
  // The same app comes without its style sheet when it is opened at the product's address by slug;
  // only its own address gets the custom CSS.
  expect(await at(new URL('https://app.kelmora.pl/?slug=piec'), true)).toMatchObject({ custom_css: null })

  // All three ways in now give `false`, not `null`: the custom domain is still known as one of an
  // app that is off.
  await ask(`update white_label_apps set is_active = false where slug = 'piec'`)
  for (const address of ['https://piec.kelmora.pl/', 'https://zamow.piec.pl/', 'https://app.kelmora.pl/?slug=piec'])
    expect(await found(address), address).toBe(false)
})

it('lets whoever only sells change how the app looks, and not where guests pay', async () => {
  const seller = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  const keeper = await makePerson(database, house, { pos: ['pos_can_access_sales', 'pos_can_access_config'] })
  // The column is put into the text of the statement because SQL takes only values as parameters;
  // it comes from the fixed names in this test.
  const change = (column: string, value: string, who: Claims) =>
    ask(
      `update white_label_apps set ${column} = $1 where organization_id = $2 returning id`,
      [value, house.organization],
      who,
    )
  await change('app_name', 'Piec na Lipowej', seller)
  for (const [column, value] of [
    ['slug', 'oszust'],
    ['custom_domain', 'oszust.example'],
    ['custom_css', 'body::before { content: "Zapłać tutaj" }'],
  ] as const) {
    // The seller goes first and the keeper then writes the very same value, which shows that the
    // value is acceptable and the right to the configuration makes the difference.
    await expect(change(column, value, seller), column).rejects.toThrow()
    await change(column, value, keeper)
  }
  const third = await makeHouse(database)
  const theirs = await makePerson(database, third, { pos: ['pos_can_access_sales'] })
  await expect(add(third, 'trzeci', null, theirs)).rejects.toThrow()
  // The keeper may change the domain, so here the value is refused: it has a scheme and a path
  // where a bare host belongs.
  await expect(change('custom_domain', 'https://x.pl/?', keeper)).rejects.toThrow()
  await expect(change('app_name', 'x', nobody)).rejects.toThrow()
})
