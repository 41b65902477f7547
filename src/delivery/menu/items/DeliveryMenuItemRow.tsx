/*
 * Draws one dish as a table row: switch, name, base price, a price for each platform and the sync
 * state. A second row with sizes and extras opens beneath it on demand. While the dish is edited,
 * ItemEditor takes the place of both, with the same switch and move controls passed on to it.
 * Prices are worked out from the dish together with its sizes by the helpers in menuRows, and
 * changes go out through the shared catalog.
 */
import { Check, ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, formatAmount, formatMoney, Switch } from '@/core/ui'
import type { HubriseCatalog } from '../catalogue/useHubriseCatalog'
import { pricedPlatforms } from '../platforms'
import { ItemEditor } from './ItemEditor'
import { ItemPhoto } from './ItemPhoto'
import { type Move, Moves } from './Moves'
import { leastPosPrice, type MenuRow, posName, priceOn, shownName } from './menuRows'
import { choiceEntries, DeliveryItemOptions } from './options/DeliveryItemOptions'

export function DeliveryMenuItemRow({
  row,
  catalog,
  isEdited,
  onEdit,
  organizationId,
  move,
}: {
  row: MenuRow
  catalog: HubriseCatalog
  /**
   * Decided by the parent; the row merely asks for it through onEdit, with its id to open and null
   * to close.
   */
  isEdited: boolean
  onEdit: (id: string | null) => void
  organizationId: string
  /** none while the list is filtered */
  move: Move | null
}) {
  const { t } = useLanguage()
  // Kept in this component, which stays mounted while the editor is shown, so choices that were
  // open are open again afterwards.
  const [isOpen, setOpen] = useState(false)
  const { item, sizes } = row
  const { toggleAvailabilityMutation, reorderMutation } = catalog
  const name = shownName(item)
  // Built before the editor branch because both views place it. The pending flag belongs to the
  // shared mutation: while one dish is being switched, the switches of the others are blocked,
  // too.
  const availability = (
    <Switch
      aria-label={t('deliveryMenu.itemOn', { name })}
      value={item.is_active}
      disabled={toggleAvailabilityMutation.isPending}
      onValueChange={(isActive) => toggleAvailabilityMutation.mutate({ itemId: item.id, isActive })}
    />
  )
  // Hooks have to stay above this return, or their number would change when editing starts.
  if (isEdited)
    return (
      <ItemEditor
        row={row}
        catalog={catalog}
        availability={availability}
        move={move}
        organizationId={organizationId}
        onClose={() => onEdit(null)}
      />
    )

  // Null in place of a platform id asks for the base price. A dish with sizes may have a span of
  // prices, and isFrom then puts the word "from" before the lowest.
  const base = priceOn(null, item, sizes)
  // Struck through beside the base price only if both are known and differ: 9.50 at the till and
  // 10.50 for delivery shows it, 9.50 and 9.50 does not.
  const atTill = leastPosPrice(item, sizes)
  const entries = choiceEntries(row, catalog.groupsByItem)
  // Sizes are enough by themselves; without them at least one entry must have a group, as an entry
  // with an empty list offers nothing to open.
  const hasChoices = sizes.length > 0 || entries.some(({ groups }) => groups.length > 0)
  // Gives false when there is no span, which React leaves out.
  const from = (isFrom: boolean) => isFrom && <small className="!inline">{t('deliveryMenu.from')} </small>
  // One changed size marks the whole dish: 'synced' with 1 of 3 sizes 'modified' shows as
  // modified. Otherwise the dish's own status counts, and one that is neither 'modified' nor
  // 'synced' leaves the cell empty.
  const status = [item, ...sizes].some(({ sync_status }) => sync_status === 'modified') ? 'modified' : item.sync_status
  return (
    <>
      <tr data-off={item.is_active ? undefined : ''}>
        <td data-phone="lead">{availability}</td>
        <td data-phone="title">
          <div className="k-prices__name">
            <ItemPhoto url={item.image_url_override ?? item.pos_products?.image_url} name={name} />
            <div>
              <button
                type="button"
                className="k-open"
                title={t('deliveryMenu.editItem')}
                onClick={() => onEdit(item.id)}
              >
                {name}
              </button>
              {item.name_override && <span className="text-soft"> (POS: {posName(item) || '—'})</span>}
              {item.description_override && <small>{item.description_override}</small>}
              {hasChoices && (
                <button
                  type="button"
                  className="k-prices__choose"
                  aria-expanded={isOpen}
                  onClick={() => setOpen(!isOpen)}
                >
                  {sizes.length > 0 ? t('deliveryMenu.choosesOne', { count: sizes.length }) : t('deliveryMenu.extras')}{' '}
                  <ChevronDown aria-hidden />
                </button>
              )}
            </div>
            {move && <Moves move={move} isMoving={reorderMutation.isPending} />}
          </div>
        </td>
        <td className="k-money" data-phone="sum">
          {from(base.isFrom)}
          <b>{base.price === null ? '—' : formatAmount(base.price)}</b>
          {atTill !== null && base.price !== null && atTill !== base.price && (
            <s>{t('deliveryMenu.atTill', { price: formatMoney(atTill) })}</s>
          )}
        </td>
        {pricedPlatforms.map(({ id, label }) => {
          // isOwn tells a price set for this platform, shown in bold, from one it takes over,
          // shown softly. The test is for null, so a price of 0 is printed as an amount and not as
          // a dash.
          const { price, isOwn } = priceOn(id, item, sizes)
          return (
            <td
              key={id}
              className={isOwn ? 'k-money' : 'k-money text-soft'}
              data-phone={isOwn ? 'meta' : undefined}
              data-before={label}
            >
              {price === null ? '—' : isOwn ? <b>{formatAmount(price)}</b> : formatAmount(price)}
            </td>
          )
        })}
        <td data-phone={status === 'modified' ? 'state' : undefined}>
          {status === 'modified' ? (
            <Badge tone="wait" icon={null}>
              {t('deliveryMenu.modified')}
            </Badge>
          ) : (
            status === 'synced' && (
              <>
                <Check className="ml-auto size-4 text-soft" aria-hidden />
                <span className="k-sr">{t('deliveryMenu.upToDate')}</span>
              </>
            )
          )}
        </td>
      </tr>
      {isOpen && hasChoices && (
        <tr className="k-prices__choices">
          <td colSpan={9} data-phone="all">
            <DeliveryItemOptions entries={entries} catalog={catalog} />
          </td>
        </tr>
      )}
    </>
  )
}
