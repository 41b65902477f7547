/*
 * Lets somebody search and filter the till's variants in a drawer and hands the picked ones on as
 * invoice lines. The state lives in Choice: the typed text, the menu and the category together
 * make the question for usePosVariants. Its rows pass through lineOfVariant and reach LineChoice
 * with a note and a price beside them. onDone asks the parent to close the drawer, since the open
 * state is the parent's.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, formatAmount, Select } from '@/core/ui'
import { formatCategoryPath } from '@/pos/catalog'
import { LineChoice, type PickedLine } from '@/warehouse'
import { formatVatRateLabel } from '../../shared/codes'
import { lineOfVariant, type PosVariant, SHORTEST_SEARCH, usePosCategories, usePosVariants } from './usePosVariants'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  organizationId: string
  branchId: string
  onProductsSelected: (lines: PickedLine[]) => void
}

/** Picks what the till sells, with its prices, for the lines of an invoice. */
export function PosMenuProductPicker({ open, onOpenChange, ...rest }: Props) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent
        size="large"
        title={t('invoiceForm.selectFromMenu')}
        description={t('invoiceForm.selectFromMenuHint')}
      >
        <Choice {...rest} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Choice({ organizationId, branchId, ...rest }: Omit<Props, 'open' | 'onOpenChange'> & { onDone: () => void }) {
  const { t } = useLanguage()
  const [text, setText] = useState('')
  const [menu, setMenu] = useState<string | null>(null)
  const [category, setCategory] = useState<string | null>(null)
  const place = { organizationId, branchId }
  // The field keeps the raw text, so that a space can be typed between words, while the query and
  // the checks below go by the trimmed one.
  const search = text.trim()

  // Until the categories have arrived the list is empty, so there are no menus and the filters
  // stay hidden.
  const { data: all = [] } = usePosCategories(place)
  const menus = all.filter(({ parent_category_id }) => parent_category_id === null)
  const within = menu ? all.filter(({ parent_category_id }) => parent_category_id === menu) : []
  // The narrowest choice wins: the category, else the categories under the menu, else the menu
  // itself if nothing is under it. A menu with a and b under it asks for [a, b], and picking b
  // leaves [b]. With no menu the list is empty, which the query takes as all.
  const chosen = category ? [category] : within.length ? within.map(({ id }) => id) : menu ? [menu] : []
  const found = usePosVariants({ ...place, search, categories: chosen })

  const paths = new Map(all.map((one) => [one.id, one]))
  const aboutOf = ({ pos_products }: PosVariant, code: string) => {
    const rate = `VAT: ${formatVatRateLabel(code)}`
    const category = pos_products?.category_id
    return category ? `${formatCategoryPath(category, paths, ' > ')} · ${rate}` : rate
  }
  const listed = (categories: typeof all, everything: string) => [
    { value: null, label: everything },
    ...categories.map(({ id: value, name }) => ({ value, label: name })),
  ]
  return (
    <LineChoice
      {...rest}
      label={t('invoiceForm.selectFromMenu')}
      placeholder={t('invoiceForm.searchMenu')}
      search={text}
      onSearch={setText}
      filters={
        !search &&
        menus.length > 0 && (
          <div className="grid grid-cols-2 gap-2">
            <Select<string | null>
              aria-label="Menu"
              options={listed(menus, t('invoiceForm.allMenus'))}
              value={menu}
              onValueChange={(next) => {
                setMenu(next)
                // The category belongs to the menu that was left. Kept, it would still win in
                // chosen and list the products of the former menu.
                setCategory(null)
              }}
            />
            {within.length > 0 && (
              <Select<string | null>
                aria-label={t('invoiceForm.category')}
                options={listed(within, t('invoiceForm.allCategories'))}
                value={category}
                onValueChange={setCategory}
              />
            )}
          </div>
        )
      }
      offered={{
        ...found,
        data: found.data?.map((variant) => {
          // The note takes its rate from the finished line, so that it shows the same VAT code
          // that the invoice will get.
          const line = lineOfVariant(variant)
          return { line, note: aboutOf(variant, line.vat_rate), side: <Price variant={variant} /> }
        }),
      }}
      nothingFound={t(
        search.length >= SHORTEST_SEARCH
          ? 'invoiceForm.noProductsFound'
          : menu
            ? 'invoiceForm.emptyCategory'
            : 'invoiceForm.emptyMenu',
      )}
    />
  )
}

function Price({ variant: { sell_price_gross: gross, sell_price_net: net } }: { variant: PosVariant }) {
  const { t } = useLanguage()
  // Zero counts as no price here, as it does in lineOfVariant: a gross of 0 with a net of 5 shows
  // the net 5, and with neither there is a dash.
  if (gross) return t('invoiceForm.grossEach', { price: formatAmount(gross) })
  return net ? t('invoiceForm.netEach', { price: formatAmount(net) }) : '—'
}
