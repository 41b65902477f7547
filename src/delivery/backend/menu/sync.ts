/*
 * Pushes a connection's delivery menu to the aggregator and records the outcome in
 * hubrise_menu_sync_log. syncMenu sends changed pictures, reads items and sets, puts the catalogue
 * with retries, pushes stock and only then marks rows as synced. The row versions taken while
 * reading travel through to markSent, so the order of these steps matters. A failure at any of
 * them is logged and thrown on to the caller.
 */
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { Refusal } from '#backend/refusal'
import { type Aggregator, aggregatorOf } from './aggregator'
import { pushStock } from './availability'
import { buildCatalogue, type Refused } from './catalogue'
import { type MenuContent, readMenu } from './content'
import type { MenuLink } from './menuOf'
import { sendPicture } from './pictures'
import { type OfferedSet, readSets } from './sets'

/** One refusal can bring out another, as a set falls with its last dish. */
const mostTries = 5

/**
 * Sends the whole delivery menu in place of the former one, so doing it again changes nothing. What the aggregator refuses is
 * left out and named; the rest of the menu goes out all the same.
 */
export async function syncMenu(backend: Backend, link: MenuLink) {
  const run = asService(backend)
  const started = Date.now()
  // The duration runs from the start of syncMenu to the moment of logging, for failed runs as
  // well.
  const log = (status: 'success' | 'failed', items_synced: number, warnings: string[], error: string | null) =>
    run(
      `insert into hubrise_menu_sync_log
         (hubrise_connection_id, status, items_synced, warnings, error, duration_ms, started_at, completed_at)
       values ($1, $2, $3, $4, $5, $6, $7, now())`,
      [link.id, status, items_synced, warnings, error, Date.now() - started, new Date(started)],
    )
  try {
    // Comes before the pictures and the sets are read, as both read hubrise_catalog_sets and
    // should see what this call leaves there.
    await run('select add_delivery_sets($1)', [link.id])
    const aggregator = await aggregatorOf(backend, link)
    // Must precede readMenu and readSets: storing a picture's id updates its row and so changes
    // xmin. Versions read earlier would no longer match, and markSent would pass those rows over.
    const pictures = await sendPictures(backend, link, aggregator)
    const menu = await readMenu(run, link)
    const sets = await readSets(run, link)
    const sent = await put(aggregator, menu, sets)
    const { soldOut } = await pushStock(backend, link, aggregator)
    // Reached only once both catalogue and stock went through; if either throws, the rows keep
    // their status.
    await markSent(backend, link, menu, sets)
    const { products, deals } = sent.catalogue
    const warnings = [...pictures, ...sent.warnings]
    await log('success', products.length, warnings, null)
    return {
      products_synced: products.length,
      deals_synced: deals.length,
      images_synced: [...products, ...deals].filter(({ image_ids }) => image_ids).length,
      sold_out_pushed: soldOut,
      warnings,
    }
  } catch (error) {
    await log('failed', 0, [], error instanceof Refusal ? error.message : String(error))
    throw error
  }
}

async function put(aggregator: Aggregator, menu: MenuContent, sets: readonly OfferedSet[]) {
  // Grows over the tries and is handed to buildCatalogue whole each time, so what was left out
  // once stays out.
  const refused: Refused[] = []
  for (let tries = 1; ; tries++) {
    const built = buildCatalogue(menu, sets, refused)
    const again = await aggregator.putCatalogue(built.catalogue)
    if (again.length === 0) return built
    // The fifth refusal in a row ends the sync, naming just the first reason. Up to then each
    // answer only lengthens the list, so at most five catalogues are sent.
    if (tries === mostTries) throw new Refusal(502, 'P0001', `HubRise odmówił całego menu: ${again[0]!.reason}`)
    refused.push(...again)
  }
}

/** What somebody has changed while the menu was on its way stays marked as modified. */
async function markSent(backend: Backend, link: MenuLink, menu: MenuContent, sets: readonly OfferedSet[]) {
  const run = asService(backend)
  // unnest pairs the two arrays by position, so both must come from the same rows in the same
  // order. A row updated since it was read has another xmin and doesn't match. The table name is
  // written into the text because SQL takes no parameter there; both callers pass a literal.
  const mark = (table: string, rows: { id: string; version: string }[]) =>
    run(
      `update ${table} kept set sync_status = 'synced' from unnest($2::uuid[], $3::text[]) sent (id, version)
       where kept.id = sent.id and kept.xmin::text = version and hubrise_connection_id = $1 and sync_status <> 'synced'`,
      [link.id, rows.map(({ id }) => id), rows.map(({ version }) => version)],
    )
  await mark('hubrise_catalog_items', menu.items)
  // A set without settings has no row to mark and is left out.
  await mark(
    'hubrise_catalog_sets',
    sets.flatMap(({ cfg, version }) => (cfg && version ? [{ id: cfg.id, version }] : [])),
  )
}

/**
 * The pictures of sets that are new, and those of dishes that have been replaced or removed, since they were sent; gives what
 * went wrong with some.
 */
async function sendPictures(backend: Backend, link: MenuLink, aggregator: Aggregator): Promise<string[]> {
  const run = asService(backend)
  // "is distinct from" treats null as a value: a removed picture differs from the address sent
  // before, while null against null is no change. Sets qualify on any difference, dishes only if
  // they already have a hubrise_image_id. kept_in tells the loop which table to update.
  const changed = await run<{ kept_in: string; id: string; name: string; image_url: string | null }>(
    `select 'hubrise_catalog_sets' as kept_in, kept.id, format('zestawu „%s”', sets.name) as name, kept.image_url
     from hubrise_catalog_sets kept join pos_product_sets sets on sets.id = pos_set_id
     where hubrise_connection_id = $1 and kept.image_url is distinct from hubrise_image_synced_url
     union all
     select 'hubrise_catalog_items', item.id, format('produktu „%s”', coalesce(nullif(name_override, ''), product.name)),
       coalesce(image_url_override, product.image_url)
     from hubrise_catalog_items item left join pos_products product on product.id = pos_product_id
     where hubrise_connection_id = $1 and hubrise_image_id is not null
       and coalesce(image_url_override, product.image_url) is distinct from hubrise_image_synced_url`,
    [link.id],
  )
  const warnings: string[] = []
  for (const { kept_in, id, name, image_url } of changed) {
    try {
      // Without an address nothing is sent, and the update below clears the stored id.
      const image = image_url && (await sendPicture(backend, link, aggregator, image_url))
      // Storing the address alongside the id keeps an unchanged picture out of the next run.
      await run(`update ${kept_in} set hubrise_image_id = $2, hubrise_image_synced_url = $3 where id = $1`, [
        id,
        image || null,
        image_url,
      ])
    } catch (error) {
      // A refused picture costs only a warning, and as its row isn't updated, the next sync tries
      // it again. Any other error stops the whole sync.
      if (!(error instanceof Refusal)) throw error
      warnings.push(`Zdjęcie ${name} nie trafi na platformy: ${error.message}`)
    }
  }
  return warnings
}
