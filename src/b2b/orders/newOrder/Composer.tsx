/*
 * Lets somebody put together a new order or delivery note, or go on with a draft, for one branch
 * of the buyer. The chosen branch determines the offer, the offer supplies the products, and
 * adding one copies it into the lines with a quantity of 1. The lines live in this component's
 * state until the button hands them to useCreateOrder. Products is the list to pick from; it keeps
 * only its search text and reports additions upwards.
 */
import { Plus, X } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  type Column,
  EmptyState,
  Field,
  formatMoney,
  IconButton,
  Loaded,
  matches,
  MoneyInput,
  NumberInput,
  Row,
  Rows,
  SearchInput,
  Section,
  Select,
  Table,
} from '@/core/ui'
import { TRADE, tradeOrderPage } from '../../shared/pages'
import { usePartnerBranches } from '../../shared/usePartnerBranches'
import type { TradeOrder } from '../records/useTradeOrder'
import { lineOf, type NewLine, useCreateOrder, valueOf } from './useCreateOrder'
import { type Offered, useOffer } from './useOffer'

/**
 * Serves both as the most rows drawn at a time and as the length of offer above which the search
 * field appears.
 */
const SHOWN_AT_ONCE = 30

export function Composer({
  type,
  seller,
  buyer,
  draft,
}: {
  type: 'purchase_order' | 'delivery_note'
  seller: string
  buyer: string
  /** One that is written further. */
  draft?: TradeOrder
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const isDelivery = type === 'delivery_note'
  const { accessibleBranches } = useUserBranches({ moduleName: 'inventory' })
  const branches = usePartnerBranches(buyer)
  // who orders does so for the branches where he works
  const places = (branches.data ?? []).filter(
    ({ id, status }) => status === 'active' && (isDelivery || accessibleBranches.some((branch) => branch.id === id)),
  )
  // Null as long as nobody has chosen and no draft names a branch.
  const [chosen, choose] = useState<string | null>(draft?.delivery_branch_id ?? null)
  // Derived on each render instead of being stored, so the first place takes effect as soon as the
  // branches have loaded, and a later choice overrides it. It stays null when there is no place to
  // deliver to.
  const branchId = chosen ?? places[0]?.id ?? null
  // The last argument is false while the branches load, when the branch may not be settled yet.
  const offer = useOffer(seller, buyer, branchId, !branches.isLoading)
  // The draft is read on the first render only; a draft that changes later doesn't replace what
  // has been typed here.
  const [lines, setLines] = useState<NewLine[]>(() => draft?.lines.flatMap(lineOf) ?? [])
  // Lines are found by id, so an id may stand in the list only once. Products keeps to this by
  // disabling the button of whatever is already taken.
  const change = (id: string, next: Partial<NewLine>) =>
    setLines((known) => known.map((line) => (line.id === id ? { ...line, ...next } : line)))
  // Gets the branch as it stands in this render; the lines are handed over only when the button is
  // pressed.
  const create = useCreateOrder({ draft, type, seller, buyer, branchId })

  const columns: Column<NewLine>[] = [
    { key: 'name', head: t('b2b.productName'), phone: 'title', cell: ({ name }) => <b>{name}</b> },
    {
      key: 'quantity',
      head: t('b2b.colUnits'),
      phone: 'meta',
      // An emptied field is kept as null, not as 0, and holds the button back until a quantity is
      // typed.
      cell: ({ id, name, unit, quantity }) => (
        <span className="block w-32">
          <NumberInput
            aria-label={`${t('b2b.colUnits')}: ${name}`}
            placeholder={t('b2b.colUnits')}
            unit={unit}
            value={quantity}
            onValueChange={(typed) => change(id, { quantity: typed })}
          />
        </span>
      ),
    },
    {
      key: 'price',
      head: t('b2b.priceNet'),
      phone: 'meta',
      money: true,
      // The price can be typed only on a delivery note. In a purchase order it is merely shown,
      // with 0 standing in for a missing one.
      cell: ({ id, name, price }) =>
        isDelivery ? (
          <MoneyInput
            className="w-32"
            aria-label={`${t('b2b.priceNet')}: ${name}`}
            value={price}
            onValueChange={(typed) => change(id, { price: typed })}
          />
        ) : (
          (price ?? 0)
        ),
    },
    { key: 'value', head: t('b2b.totalNet'), phone: 'sum', money: true, cell: valueOf },
    {
      key: 'remove',
      head: t('b2b.colActions'),
      tools: true,
      phone: 'tools',
      cell: ({ id, name }) => (
        <IconButton
          icon={X}
          label={t('b2b.removeLine', { name })}
          onClick={() => setLines((known) => known.filter((line) => line.id !== id))}
        />
      ),
    },
  ]
  // The length is checked separately because every() is true for an empty list. A missing price
  // doesn't hold the order back, but a quantity that is null or 0 in a single line does.
  const isComplete = lines.length > 0 && lines.every(({ quantity }) => quantity !== null && quantity > 0)
  return (
    <div data-unsaved={lines.length > 0 ? '' : undefined}>
      {places.length > 1 && (
        <Field label={t('b2b.deliverTo')} className="max-w-96">
          <Select
            value={branchId}
            onValueChange={(id) => {
              // Changing the branch empties the list, lines taken from a draft included.
              choose(id)
              // another branch may have other prices
              setLines([])
            }}
            options={places.map(({ id, name }) => ({ value: id, label: name }))}
          />
        </Field>
      )}
      {lines.length > 0 && (
        <Section title={t('b2b.orderItems')}>
          <Table aria-label={t('b2b.orderItems')} rows={lines} columns={columns} />
        </Section>
      )}
      <Section title={t('b2b.availableProducts')}>
        <Loaded from={offer}>
          {(offered) => (
            <Products
              offered={offered}
              taken={new Set(lines.map(({ id }) => id))}
              onAdd={(product) => setLines((known) => [...known, { ...product, quantity: 1 }])}
            />
          )}
        </Loaded>
      </Section>
      <ActionBar label={t('b2b.totalNet')} sum={lines.reduce((sum, line) => sum + valueOf(line), 0)}>
        <Button onClick={() => navigate(draft ? tradeOrderPage(draft.id) : TRADE)}>{t('b2b.cancel')}</Button>
        <Button variant="primary" disabled={!isComplete} onClick={() => create(lines)}>
          {t(draft ? 'b2b.saveChanges' : 'b2b.createOrder')}
        </Button>
      </ActionBar>
    </div>
  )
}

/**
 * The offer as rows with a button to add each product. An empty offer gets its own message, while
 * a search that finds nothing simply leaves the list empty.
 */
function Products({
  offered,
  taken,
  onAdd,
}: {
  offered: Offered[]
  /**
   * Ids of the products already in the order; their buttons are disabled, so a product is added
   * once and its quantity is then changed in the table.
   */
  taken: ReadonlySet<string>
  onAdd: (product: Offered) => void
}) {
  const { t } = useLanguage()
  const [query, setQuery] = useState('')
  if (offered.length === 0)
    return <EmptyState title={t('b2b.noProductsInPriceList')}>{t('b2b.noProductsInPriceListNote')}</EmptyState>
  // Searched in the whole offer and cut afterwards, so products beyond the first 30 can be found.
  // With 42 matches, 30 are drawn and the note below speaks of 12 more.
  const found = offered.filter(({ name }) => matches(name, query))
  return (
    <>
      {offered.length > SHOWN_AT_ONCE && (
        <SearchInput className="max-w-96" placeholder={t('b2b.searchProduct')} value={query} onValueChange={setQuery} />
      )}
      <Rows aria-label={t('b2b.availableProducts')}>
        {found.slice(0, SHOWN_AT_ONCE).map((product) => (
          <Row key={product.id} title={product.name} value={`${formatMoney(product.price ?? 0)}/${product.unit}`}>
            <IconButton
              icon={Plus}
              label={t('b2b.addNamedProduct', { name: product.name })}
              disabled={taken.has(product.id)}
              onClick={() => onAdd(product)}
            />
          </Row>
        ))}
      </Rows>
      {found.length > SHOWN_AT_ONCE && (
        <p className="k-soft pt-2">{t('b2b.moreProducts', { n: found.length - SHOWN_AT_ONCE })}</p>
      )}
    </>
  )
}
