import { randomUUID } from 'node:crypto'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { someDishes } from '../standIn/dishes'
import type { DirectPlatform } from '../../serverFunctions'
import { adapters } from '../platforms'
import { button, escaped, page } from '../standIn/html'
import type { GuestOrder } from './guestOrder'
import { playedPlatform } from './server'

export const isDirect = (platform: string): platform is DirectPlatform =>
  ['wolt', 'uber_eats', 'glovo'].includes(platform)

/** The platform's own page, where the owner of a restaurant allows this server to take its orders, or refuses. */
export function consentPage(backend: Backend, address: URL, sent: URLSearchParams): Response | null {
  const name = address.searchParams.get('platform')
  // Glovo has no consent to give, so it gets null here like any address without `redirect_uri`,
  // and the caller has to answer in another way.
  if ((name !== 'wolt' && name !== 'uber_eats') || !address.searchParams.has('redirect_uri')) return null
  const platform = playedPlatform(backend, name)
  // An emptied field still arrives as an empty string, which would otherwise count as a shop.
  const shops = sent.getAll('shop').filter(Boolean)
  if (sent.has('answer')) {
    // Without shops `consent` takes it as a refusal, so refusing drops whatever stands in the
    // fields, and so does allowing with all fields empty.
    const location = platform.consent(address, ...(sent.get('answer') === 'allow' ? shops : []))
    // 303 makes the browser fetch the address with GET, although the form was posted.
    return new Response(null, { status: 303, headers: { location } })
  }
  // Two fields for Uber Eats let an owner open several shops at once. The random ids are only a
  // proposal that can be typed over.
  const fields = Array.from(
    { length: name === 'wolt' ? 1 : 2 },
    () => `<p><input name="shop" size="40" value="${randomUUID()}">`,
  )
  return page(`<h1>${name === 'wolt' ? 'Wolt' : 'Uber Eats'}, played</h1><p>May Kelmora take the orders of your restaurant?</p>
    <form method="post">${fields.join('')}<p><button name="answer" value="allow">Allow</button>
    <button name="answer" value="refuse">Refuse</button></form>`)
}

interface Shop {
  account: string
  platform: DirectPlatform
  shop: string
  branch_id: string
  branch: string
}

const linked = (backend: Backend, names: DirectPlatform[]) =>
  asService(backend)<Shop>(
    `select account.id as account, platform, store_id as shop, branch_id, branch.name as branch
     from delivery_accounts account join branches branch on branch.id = branch_id
     where platform = any($1) and account.is_active order by platform, branch.name`,
    [names],
  )

/** What somebody orders who makes use of everything that can be asked for. */
const wishes: Partial<GuestOrder> = {
  allergy: 'orzechy',
  wish: 'Proszę pokroić na 8 kawałków',
  isPaidInCash: true,
  fee: 799,
}

/**
 * Prices of the dishes are multiplied by 100 to give grosze and rounded, because 19.99 * 100 is
 * slightly below 1999 in floating point. With wishes each dish also gets an extra for 400 grosze
 * and loses one ingredient.
 */
async function order(backend: Backend, { account, platform, shop, branch_id }: Shop, sent: URLSearchParams) {
  const dishes = await someDishes(asService(backend), platform, account, branch_id)
  const hasWishes = sent.has('wishes')
  // The first choice in the form matches neither known value, so `comes` is left out and the
  // platform's courier brings it.
  const comes = sent.get('comes')
  await playedPlatform(backend, platform).place({
    shop,
    dishes: dishes.map(({ price, ...dish }) => ({
      ...dish,
      price: Math.round(price * 100),
      ...(hasWishes && {
        options: [{ group: 'Dodatki', ref: 'double-cheese', name: 'Podwójny ser', price: 400 }],
        without: ['Cebula'],
      }),
    })),
    ...(hasWishes && wishes),
    ...((comes === 'by own courier' || comes === 'by the guest') && { comes }),
    ...(sent.has('later') && { wantedAt: new Date(Date.now() + 2 * 3600_000) }),
  })
}

/** Plays guests of these platforms. */
export async function guestsPart(backend: Backend, names: DirectPlatform[], sent: URLSearchParams): Promise<string> {
  const shops = await linked(backend, names)
  let note = shops.length > 0 ? '' : 'No branch is linked to these platforms.'
  // Looked up among the given names, so an unknown platform in the form does nothing.
  const name = names.find((known) => known === sent.get('of'))
  const shop = shops.find(({ account }) => account === sent.get('account'))
  // A refusal, such as a closed restaurant or an unknown order, becomes the note, and the page is
  // still shown.
  try {
    if (shop) await order(backend, shop, sent)
    const id = sent.get('played') ?? ''
    if (name && sent.get('end') === 'cancel') await playedPlatform(backend, name).cancel(id)
    if (name && sent.get('end') === 'deliver') await playedPlatform(backend, name).deliver(id)
  } catch (error) {
    note = String(error)
  }
  // A map keeps the order of insertion, so reversing it puts the newest order of each platform on
  // top.
  const rows = names.flatMap((of) =>
    [...playedPlatform(backend, of).orders.values()].reverse().map(({ id, number, state, told }) => {
      const end = (how: string) => button({ of, played: id, end: how }, how)
      return `<tr><td>${adapters[of].name}<td>${escaped(number)}<td>${state}<td>${told.map(({ act }) => act).join(', ')}
        <td>${end('cancel')}${end('deliver')}`
    }),
  )
  const buttons = shops.map(
    ({ account, platform, branch }) =>
      `<button name="account" value="${account}">${adapters[platform].name}: ${escaped(branch)}</button>`,
  )
  return `<h2>${names.map((name) => adapters[name].name).join(', ')}</h2>
    <form method="post"><p>A guest orders, and the food is brought
    <select name="comes"><option>by the platform's courier<option>by own courier<option>by the guest</select>
    <label><input type="checkbox" name="later"> in two hours</label>
    <label><input type="checkbox" name="wishes"> with wishes, an allergy and cash</label></p>${buttons.join('')}</form>
    <p>${escaped(note)}</p>
    <table><tr><th>Platform<th>Order<th>State<th>Heard from the restaurant<th>Then${rows.join('')}</table>`
}
