/*
 * Shows the products to buy in two groups, those that are out and those that run low, each product
 * with a button to its page if the user may open the stock. The rows carry the total of their own
 * group, which can be higher than the number of rows, so the headings and the badge count from the
 * totals.
 */
import type { Procedures } from '@/core/client/schema'
import { useLanguage } from '@/core/texts'
import { ButtonLink, Count, Dot, formatNumber, More, Row, Rows } from '@/core/ui'
import { WidgetSection } from '../../grid/WidgetSection'
import { useMayOpen } from '../../useMayOpen'

type LowProduct = Procedures['get_products_to_buy']['rows']['row']

const STOCK = '/dashboard/warehouse'
/** So many products are shown at most: three that are out, five that run low. */
const AT_ONCE = 8

export function LowStockWidget({ data: products }: { data: LowProduct[] }) {
  const { t } = useLanguage()
  const mayOpen = useMayOpen()(STOCK)
  const out = products.filter(({ is_out }) => is_out)
  const low = products.filter(({ is_out }) => !is_out)
  // Any row of a group can give its total, so the first one does, and a group without rows counts
  // as 0. Three rows that say 7 and five that say 12 make 19 in all.
  const [outTotal, lowTotal] = [out[0]?.total ?? 0, low[0]?.total ?? 0]
  const total = outTotal + lowTotal
  const rows = (found: readonly LowProduct[]) => (
    <Rows>
      {found.map((product) => (
        <LowStockProductRow key={product.product_id} product={product} />
      ))}
    </Rows>
  )
  // What is out is always in sight, while the low group is folded unless nothing is out. The badge
  // turns to its wrong look as soon as one product is out.
  return (
    <WidgetSection
      title={t('dashboard.widgets.inventoryAlerts')}
      note={<Count value={total} wrong={outTotal > 0} />}
      link={{ to: STOCK, text: t('dashboard.stockLevels') }}
    >
      <p className="k-help">{t('dashboard.runsOut')}</p>
      {outTotal > 0 && (
        <>
          <h3 data-tone="wrong">{`${t('dashboard.outOfStock')} (${outTotal})`}</h3>
          {rows(out)}
        </>
      )}
      {lowTotal > 0 && (
        <More title={`${t('dashboard.runningLow')} (${lowTotal})`} open={outTotal === 0}>
          {rows(low)}
        </More>
      )}
      {total > AT_ONCE && mayOpen && (
        <ButtonLink variant="plain" className="-ml-4" to={STOCK}>{`${t('dashboard.seeAll')} (${total})`}</ButtonLink>
      )}
    </WidgetSection>
  )
}

/**
 * Both buttons lead to the same product page; only the word differs, buy for what is out and
 * refill for what runs low.
 */
function LowStockProductRow({ product }: { product: LowProduct }) {
  const { t } = useLanguage()
  const mayOpen = useMayOpen()(STOCK)
  const { name, unit, current_quantity, min_quantity, category_color, contractor_name, is_out } = product
  // is_out decides here and not the quantity, so that the words agree with the group the row
  // stands in.
  const left = is_out ? t('dashboard.noneLeft') : `${t('dashboard.left')} ${formatNumber(current_quantity)} ${unit}`
  // The supplier's name is left out on narrow screens, which leaves the note its quantities.
  return (
    <Row
      title={
        <>
          {category_color && <Dot colour={category_color} />} {name}
        </>
      }
      note={
        <>
          {`${left} (min. ${formatNumber(min_quantity)})`}
          {contractor_name && <span className="max-sm:hidden">{` • ${contractor_name}`}</span>}
        </>
      }
    >
      {mayOpen && (
        <ButtonLink to={`${STOCK}/${product.product_id}`}>
          {t(is_out ? 'dashboard.buy' : 'dashboard.refill')}
        </ButtonLink>
      )}
    </Row>
  )
}
