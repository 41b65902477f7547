/*
 * Lists the choices of a dish, each size with its add-on groups beneath it, where names are
 * buttons that swap themselves for an editor. A single id in state says which size, group or
 * add-on is open, and each editor gets the same close callback, used both for cancelling and after
 * a successful save. Switching a size on or off and moving it up or down skip the editors and go
 * straight to the catalog's mutations. The entries come ready from choiceEntries, which has
 * already left out inactive add-ons and groups without active ones.
 */
import { ArrowDown, ArrowUp } from 'lucide-react'
import { Fragment, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { formatMoney, IconButton, Switch } from '@/core/ui'
import type { HubriseCatalog } from '../../catalogue/useHubriseCatalog'
import { moved } from '../menuRows'
import { AddonEditor } from './AddonEditor'
import { AddonGroupEditor } from './AddonGroupEditor'
import type { ChoiceEntry } from './entries'
import { VariantEditor } from './VariantEditor'

export { choiceEntries } from './entries'

/** The sizes of a dish and their add-ons, each changed where it stands; one at a time. */
export function DeliveryItemOptions({
  entries,
  catalog,
}: {
  /**
   * A dish without sizes comes as one entry whose size is null, so the key 'dish' is used at most
   * once. A group that belongs to the dish itself is repeated under every size.
   */
  entries: readonly ChoiceEntry[]
  catalog: HubriseCatalog
}) {
  const { t } = useLanguage()
  // Sizes, groups and add-ons share this id. Opening another one unmounts the editor that was
  // open, and what was typed there goes with it.
  const [edited, setEdited] = useState<string | null>(null)
  const close = () => setEdited(null)
  return (
    <ul>
      {entries.map((entry) => (
        <li key={entry.size?.id ?? 'dish'}>
          {entry.size && edited === entry.size.id ? (
            <VariantEditor size={entry.size} price={entry.price} catalog={catalog} onClose={close} />
          ) : (
            <Size entry={entry} entries={entries} catalog={catalog} onEdit={setEdited} />
          )}
          <div className="k-prices__extras">
            {entry.groups.length === 0 && t('deliveryMenu.noExtras')}
            {entry.groups.map(({ group, addons }) => (
              <div key={group.id}>
                {edited === group.id ? (
                  <AddonGroupEditor group={group} catalog={catalog} onClose={close} />
                ) : (
                  <b>
                    <button
                      type="button"
                      className="k-prices__word"
                      title={t('deliveryMenu.editGroup')}
                      onClick={() => setEdited(group.id)}
                    >
                      {group.name}
                      {group.min_selections > 0 && ` (${t('deliveryMenu.required')})`}
                      {group.max_selections !== null && ` — max ${group.max_selections}`}:
                    </button>
                  </b>
                )}{' '}
                {addons.map((addon, index) => (
                  <Fragment key={addon.id}>
                    {index > 0 && ' · '}
                    {edited === addon.id ? (
                      <AddonEditor addon={addon} catalog={catalog} onClose={close} />
                    ) : (
                      <button
                        type="button"
                        className="k-prices__word"
                        title={t('deliveryMenu.editAddon')}
                        onClick={() => setEdited(addon.id)}
                      >
                        {addon.name_override || addon.pos_variant_addons?.name || t('deliveryMenu.addon')}
                        {addon.price_delivery > 0 && ` +${formatMoney(addon.price_delivery)}`}
                      </button>
                    )}
                  </Fragment>
                ))}
              </div>
            ))}
          </div>
        </li>
      ))}
    </ul>
  )
}

/**
 * One size with its switch, its name and price, and its arrows. The mutations are shared by all
 * sizes, so while one change is pending the switches, or the arrows, of every size are disabled.
 */
function Size({
  entry: { size, price },
  entries,
  catalog: { toggleAvailabilityMutation, reorderMutation },
  onEdit,
}: {
  entry: ChoiceEntry
  /**
   * All entries of the dish are needed, not just this one, because a move is saved as the order of
   * the whole list.
   */
  entries: readonly ChoiceEntry[]
  catalog: HubriseCatalog
  onEdit: (id: string) => void
}) {
  const { t } = useLanguage()
  // The dish itself has nothing to switch, rename or move here, so an empty box stands in for the
  // line.
  if (!size) return <div className="k-prices__size" />
  // Ids in the order shown; an entry without a size adds nothing.
  const ids = entries.flatMap((entry) => entry.size?.id ?? [])
  // The neighbours swap places and the full list is sent: moving the second of a, b, c by -1 sends
  // b, a, c.
  const move = (by: -1 | 1) => {
    const order = moved(ids, size.id, by)
    // moved gives null past either end, and then nothing is sent. The arrows are disabled there as
    // well.
    if (order) reorderMutation.mutate({ table: 'hubrise_catalog_items', ids: order })
  }
  // The guests' name comes first, then the till's, then a general word. The price is the size's
  // delivery price or else the till's, and 0 when it has neither.
  const words = `${size.name_override || size.pos_product_variants?.name || t('deliveryMenu.size')} — ${formatMoney(price)}`
  return (
    <div className="k-prices__size">
      <Switch
        aria-label={t(size.is_active ? 'deliveryMenu.sizeOn' : 'deliveryMenu.sizeOff')}
        value={size.is_active}
        disabled={toggleAvailabilityMutation.isPending}
        onValueChange={(isActive) => toggleAvailabilityMutation.mutate({ itemId: size.id, isActive })}
      />
      <button
        type="button"
        className="k-prices__word"
        title={t('deliveryMenu.editSize')}
        onClick={() => onEdit(size.id)}
      >
        {size.is_active ? words : <s>{words}</s>}
      </button>
      {!size.is_active && <em>{t('deliveryMenu.sizeIsOff')}</em>}
      {ids.length > 1 && (
        <span className="k-prices__moves">
          <IconButton
            icon={ArrowUp}
            label={t('deliveryMenu.sizeUp')}
            disabled={ids[0] === size.id || reorderMutation.isPending}
            onClick={() => move(-1)}
          />
          <IconButton
            icon={ArrowDown}
            label={t('deliveryMenu.sizeDown')}
            disabled={ids.at(-1) === size.id || reorderMutation.isPending}
            onClick={() => move(1)}
          />
        </span>
      )}
    </div>
  )
}
