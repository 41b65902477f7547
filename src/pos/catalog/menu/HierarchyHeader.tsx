/*
 * Shows the head of the product editor: name, availability switch, product actions and a line of
 * figures. The actions come from the caller and are only passed on to buttons, while the figures
 * are worked out from the hierarchy on each render. The switch alone keeps state, to show a press
 * before the stored value has caught up.
 */
import { Copy, Ellipsis, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  Dot,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
  Switch,
} from '@/core/ui'
import { useCategories } from '../records/categories'
import { formatPln } from '../records/values'
import { countSubvariants, countVariants, variantFigures } from './tree'
import type { Hierarchy } from './useHierarchy'

export interface ProductActions {
  /** a duplicate is being made */
  isDuplicating: boolean
  /**
   * Reached from the button and from the menu; both are disabled while `isDuplicating` is set.
   */
  onDuplicate: () => void
  onEditMore: () => void
  onDeleteProduct: () => void
}

export const HierarchyHeader = ({
  hierarchy,
  onSwitch,
  isDuplicating,
  onDuplicate,
  onEditMore,
  onDeleteProduct,
}: ProductActions & { hierarchy: Hierarchy; onSwitch: (isActive: boolean) => Promise<unknown> }) => {
  const { t } = useLanguage()
  return (
    <header className="grid gap-2">
      <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
        <h2 className="min-w-0 text-xl wrap-anywhere">{hierarchy.product.name}</h2>
        <Availability isActive={hierarchy.product.is_active} onSwitch={onSwitch} />
        <div className="ml-auto flex gap-2">
          <Button icon={Copy} disabled={isDuplicating} busy={isDuplicating} onClick={onDuplicate}>
            {t('posConfig.menu.duplicate')}
          </Button>
          <DropdownMenu>
            <DropdownMenuTrigger>
              <Button icon={Ellipsis}>{t('posConfig.menu.more')}</Button>
            </DropdownMenuTrigger>
            <DropdownMenuContent align="end">
              <DropdownMenuItem icon={Copy} disabled={isDuplicating} onClick={onDuplicate}>
                {t('posConfig.menu.duplicateProduct')}
              </DropdownMenuItem>
              <DropdownMenuItem icon={Pencil} onClick={onEditMore}>
                {t('posConfig.menu.fullForm')}
              </DropdownMenuItem>
              <DropdownMenuSeparator />
              <DropdownMenuItem icon={Trash2} danger onClick={onDeleteProduct}>
                {t('posConfig.page.deleteProduct')}
              </DropdownMenuItem>
            </DropdownMenuContent>
          </DropdownMenu>
        </div>
      </div>
      <Summary {...hierarchy} />
    </header>
  )
}

function Availability({ isActive, onSwitch }: { isActive: boolean; onSwitch: (on: boolean) => Promise<unknown> }) {
  const { t } = useLanguage()
  // The value just pressed, or null when no change is under way.
  const [wanted, setWanted] = useState<boolean | null>(null)
  const shown = wanted ?? isActive
  // Turning an active product off shows "off" at once. When `onSwitch` resolves, the switch
  // follows `isActive` again, so a refused change springs back. `onSwitch` should therefore
  // resolve on failure too, and not before the new value has arrived, or the switch flickers.
  // Presses made while `wanted` is set are ignored.
  const press = async (on: boolean) => {
    setWanted(on)
    await onSwitch(on)
    setWanted(null)
  }
  return (
    <Switch
      label={shown ? t('common.active') : t('posConfig.menu.unavailable')}
      value={shown}
      onValueChange={(on) => wanted === null && void press(on)}
    />
  )
}

function Summary({ product, variants, branchId }: Hierarchy) {
  const { t } = useLanguage()
  const { categories } = useCategories(branchId)
  // Stays undefined for a product without a category or with one not in the list; the badge is
  // then left out.
  const category = categories.find(({ id }) => id === product.category_id)
  const { top, lower, prices } = variantFigures(variants)
  // Entries that do not apply become false or another value that is no string, and the line below
  // keeps strings alone. Equal limits give a single price: from 20 to 20 shows one amount, from 20
  // to 30 a range.
  const figures = [
    countVariants(top),
    lower > 0 && countSubvariants(lower),
    prices &&
      (prices.from === prices.to
        ? formatPln(prices.from)
        : t('posConfig.menu.fromTo', { from: formatPln(prices.from), to: formatPln(prices.to) })),
  ]
  return (
    <p className="flex flex-wrap items-center gap-x-2 text-sm text-soft">
      {category && (
        <Badge>
          {category.color && <Dot colour={category.color} />} {category.name}
        </Badge>
      )}
      <span>{[category && '', ...figures].filter((figure) => typeof figure === 'string').join(' · ')}</span>
    </p>
  )
}
