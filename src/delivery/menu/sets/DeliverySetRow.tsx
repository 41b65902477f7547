/*
 * Shows one set as a row with its switch, category, coverage, price and sync state, and turns that
 * row into an editor on request. The delivery settings are in cfg, which can be missing: the row
 * then falls back to the set's own name and till price, and it can be neither switched, edited nor
 * moved. Which row is being edited is decided by the parent, while the row itself remembers
 * whether its composition is unfolded and what the editor should start with. Changes go out
 * through the catalogue's mutations or through onMove.
 */
import { ArrowDown, ArrowUp, Check, ChevronDown, Pencil, TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, cx, formatMoney, IconButton, Switch } from '@/core/ui'
import type { DeliverySet } from '../../serverFunctions'
import type { HubriseCatalog } from '../catalogue/useHubriseCatalog'
import type { SetsData } from '../catalogue/useMenuReads'
import type { Place } from '../items/PriceList'
import { SetComposition } from './SetComposition'
import { newCategory, SetEditor } from './SetEditor'

export function DeliverySetRow({
  set,
  categories,
  catalog: { updateSetMutation, reorderMutation },
  isEdited,
  onEdit,
  ids,
  onMove,
  place,
}: {
  set: DeliverySet
  categories: SetsData['delivery_categories']
  catalog: HubriseCatalog
  isEdited: boolean
  onEdit: (id: string | null) => void
  /** of the sets that can be moved, in their order */
  ids: readonly string[]
  /**
   * Takes the id of the cfg, not of the set; -1 moves it up and 1 moves it down.
   */
  onMove: (id: string, by: -1 | 1) => void
  place: Place
}) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // Handed to the editor when it opens: newCategory when the user came from the badge for a
  // missing category, null when they came from the pencil.
  const [firstChoice, setFirstChoice] = useState<string | null>(null)
  const { cfg } = set
  // Stays undefined without a cfg, without a category id, or when that id is not among the given
  // categories. In each case the row shows the badge that leads to creating a category.
  const category = categories.find(({ id }) => id === cfg?.hubrise_category_id)
  // With ?? a delivery price of 0 counts as a price and does not fall back to the till. With a
  // delivery price of 3500 and a till price of 3000, the row shows the first and strikes the
  // second through below it; when both are equal, just one is shown.
  const price = cfg?.price_delivery ?? set.pos_price
  // Must not be called without a cfg. That holds for both callers: the category button is disabled
  // then, and the pencil is not rendered.
  const edit = (choice: string | null) => {
    setFirstChoice(choice)
    onEdit(cfg!.id)
  }
  // The composition is drawn outside the part that the editor replaces, so it stays unfolded while
  // the set is edited, although the button that folds it is hidden until the editor closes.
  return (
    <li className="!block py-2">
      <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
        <span title={t('deliveryMenu.sets.available')}>
          <Switch
            aria-label={`${set.name}: ${t('deliveryMenu.sets.available')}`}
            value={cfg?.is_active ?? true}
            disabled={!cfg}
            onValueChange={(is_active) => updateSetMutation.mutate({ cfgId: cfg!.id, updates: { is_active } })}
          />
        </span>
        {isEdited && cfg ? (
          <SetEditor
            set={set}
            cfg={cfg}
            categories={categories}
            firstChoice={firstChoice}
            update={updateSetMutation}
            place={place}
            onClose={() => onEdit(null)}
          />
        ) : (
          <>
            <div className="min-w-48 flex-1">
              <b className="font-semibold">{cfg?.name_override || set.name}</b>
              {cfg?.name_override && <span className="text-soft"> (POS: {set.name})</span>}{' '}
              {category ? (
                <Badge>{category.name}</Badge>
              ) : (
                <button
                  type="button"
                  title={t('deliveryMenu.sets.noCategoryHelp')}
                  disabled={!cfg}
                  onClick={() => edit(newCategory)}
                >
                  <Badge tone="wrong">{t('deliveryMenu.sets.noCategory')}</Badge>
                </button>
              )}
              <Coverage {...set.coverage} />
            </div>
            <div className="text-right">
              <b>{formatMoney(price)}</b>
              {cfg?.price_delivery != null && cfg.price_delivery !== set.pos_price && (
                <s className="block text-xs text-soft">
                  {t('deliveryMenu.atTill', { price: formatMoney(set.pos_price) })}
                </s>
              )}
            </div>
            {cfg?.sync_status === 'modified' && (
              <Badge tone="wait" icon={null}>
                {t('deliveryMenu.modified')}
              </Badge>
            )}
            {cfg?.sync_status === 'synced' && (
              <Check className="size-4 text-soft" aria-label={t('deliveryMenu.upToDate')} />
            )}
            {cfg && (
              <span className="flex">
                <IconButton icon={Pencil} label={t('deliveryMenu.sets.edit')} onClick={() => edit(null)} />
                <IconButton
                  icon={ArrowUp}
                  label={t('deliveryMenu.sets.up')}
                  disabled={ids[0] === cfg.id || reorderMutation.isPending}
                  onClick={() => onMove(cfg.id, -1)}
                />
                <IconButton
                  icon={ArrowDown}
                  label={t('deliveryMenu.sets.down')}
                  disabled={ids.at(-1) === cfg.id || reorderMutation.isPending}
                  onClick={() => onMove(cfg.id, 1)}
                />
              </span>
            )}
            <IconButton
              icon={ChevronDown}
              className={cx(isOpen && '[&>svg]:rotate-180')}
              label={t('deliveryMenu.sets.show')}
              aria-expanded={isOpen}
              onClick={() => setOpen(!isOpen)}
            />
          </>
        )}
      </div>
      {isOpen && <SetComposition steps={set.steps} />}
    </li>
  )
}

/**
 * Tells how many of the set's products are in the delivery menu, in one of three tones: none, all
 * or some.
 */
function Coverage({ total, in_delivery }: DeliverySet['coverage']) {
  const { t } = useLanguage()
  const counts = { there: in_delivery, total }
  // Has to come before the comparison with total: a set with 0 of 0 would otherwise be reported as
  // whole.
  if (in_delivery === 0)
    return (
      <p>
        <Badge tone="wrong">{t('deliveryMenu.sets.nothing')}</Badge>
      </p>
    )
  if (in_delivery === total)
    return (
      <p className="flex items-center gap-1 text-sm text-soft">
        <Check className="size-4" aria-hidden /> {t('deliveryMenu.sets.whole', counts)}
      </p>
    )
  // What is left is a part, such as 2 of 3, shown as a warning with both numbers.
  return (
    <p>
      <Badge tone="wait" icon={TriangleAlert}>
        {t('deliveryMenu.sets.part', counts)}
      </Badge>
    </p>
  )
}
