/*
 * Shows the stock of the chosen branch with search, category filter, views and pages, and opens
 * the dialogs that change it. People who only count get a reduced page instead. The branch and the
 * rights come first, then the list is loaded for them, and its rows and counts decide which tools
 * are offered. Changes of filter, view and page all go through change, while the open dialog is
 * kept here.
 */
import { useState } from 'react'
import {
  ArrowDownToLine,
  BookOpen,
  ClipboardList,
  Copy,
  Handshake,
  History,
  ListPlus,
  Package,
  Plus,
  Tags,
} from 'lucide-react'
import { TRADE } from '@/core/tradePages'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, EmptyState, PageHeader, PageTools, Pages, SearchInput, Select, Tabs } from '@/core/ui'
import { BulkReceiptDialog, ReceiptHistoryDialog } from '../deliveries'
import { useStockBranch } from '../shared/useStockBranch'
import { useStockCategories } from '../shared/useStockCategories'
import { useStockRights } from '../shared/useStockRights'
import { WarehouseCategoryManager } from './categories/WarehouseCategoryManager'
import { CopyInventoryProductsDialog } from './copy/CopyInventoryProductsDialog'
import { CountOnly } from './CountOnly'
import { StockTable } from './list/StockTable'
import { type StockView, useStockList, WAREHOUSE_PAGE_SIZE } from './list/useStockList'
import { type Movement, WarehouseMovementDialog } from './movement/WarehouseMovementDialog'
import { WarehouseProductFormDialog } from './product/WarehouseProductFormDialog'
import { ToShoppingListDialog } from './toBuy/ToShoppingListDialog'
import { COUNTS, DOCUMENTATION } from './paths'
import { type Step, StepsMenu } from './StepsMenu'

type Opened = 'delivery' | 'history' | 'product' | 'categories' | 'copy' | 'toBuy'

/** The stock of a branch, and the way to all that is done with it. */
export default function Warehouse() {
  const { isCountOnly } = useStockRights()
  // Stock is a component of its own, so its hooks for the product list and categories do not run
  // for somebody who only counts.
  return isCountOnly ? <CountOnly /> : <Stock />
}

function Stock() {
  const { t } = useLanguage()
  const place = useStockBranch()
  const { branches, branch, branchId } = place
  const rights = useStockRights()
  const { canCreate, canEdit, canCount, canReceive, canTrade } = rights
  // The second argument turns true only when both the branch and the rights have finished loading,
  // so the list is not asked for on half-known grounds.
  const { found, filters, view, page, change } = useStockList(branchId, !place.loading && !rights.loading)
  // Until the categories arrive the list is empty, which also keeps the category filter out of the
  // tools.
  const { data: categories = [] } = useStockCategories(branchId)
  // Holds the name of the one open dialog. A movement has its own state below, because it needs a
  // product and a type and not just a name.
  const [opened, open] = useState<Opened | null>(null)
  const [movement, setMovement] = useState<Movement | null>(null)
  const dialog = (name: Opened) => ({
    open: opened === name,
    // Closing sets null whichever dialog reports it, which is enough because only one name is held
    // at a time.
    onOpenChange: (isOpen: boolean) => open(isOpen ? name : null),
  })

  // Before the first answer, and after a failed one, there may be no data, so rows and counts can
  // both be undefined below.
  const { rows, counts } = found.data ?? {}
  const isNarrowed = Boolean(filters.search || filters.categoryId)
  // True only for a warehouse known to hold no products. While loading, rows is undefined and this
  // stays false, so the tools do not vanish for a moment. An empty "to-buy" view with counts.all
  // at 12 is not a first visit either, and nor is a search without hits.
  const isFirst = rows?.length === 0 && !isNarrowed && counts?.all === 0
  // Counts as 0 until the counts are there, which hides the button for the shopping list and the
  // mark on the tab.
  const toBuy = counts?.['to-buy'] ?? 0

  // Somebody who may edit the stock may also count it, even without the separate right to count.
  const mayCount = canEdit || canCount
  // An entry whose condition fails leaves false or undefined in the array, and the filter at the
  // end takes these out. Categories and copying need a known branch, and copying also needs a
  // second one to copy to. Adding a product is left out on an empty warehouse, where the empty
  // state offers it instead. The count is marked isWide because narrow screens get it as a button
  // of its own.
  const steps: Step[] = [
    mayCount && { icon: ClipboardList, label: t('warehouse.inventoryCount'), to: COUNTS, isWide: true as const },
    canCreate && !isFirst && { icon: Plus, label: t('warehouse.addProduct'), onOpen: () => open('product') },
    canCreate && branch && { icon: Tags, label: t('warehouse.manageCategories'), onOpen: () => open('categories') },
    canCreate &&
      branch &&
      branches.length > 1 && { icon: Copy, label: t('warehouse.copyProduct'), onOpen: () => open('copy') },
    canReceive && { icon: History, label: t('warehouse.receiptHistory.open'), onOpen: () => open('history') },
    canTrade && { icon: Handshake, label: t('warehouse.trade'), to: TRADE },
    { icon: BookOpen, label: t('warehouse.documentation'), to: DOCUMENTATION, apart: true },
  ].filter((step) => step !== false && step !== undefined)
  // Kept apart from the steps because only the empty state uses it, when there are no products yet
  // and the user may create them.
  const add = (
    <Button variant="primary" icon={Plus} onClick={() => open('product')}>
      {t('warehouse.addProduct')}
    </Button>
  )
  // The first value of each pair is also the key into counts, so a tab's number and the total for
  // the pages come from the same place.
  const views: [StockView, string][] = [
    ['all', t('warehouse.allProducts')],
    ['to-buy', t('warehouse.toBuy')],
    ['ok', t('warehouse.inOrder')],
  ]
  // On an empty warehouse the search, the tabs and the delivery button are left out. The table
  // folds only in the "all" view, without search or category and with something to buy. The empty
  // text follows the view first: "to-buy" says that stock is sufficient, while an empty "ok" view
  // of a warehouse with products says that none were found. Only a truly empty warehouse invites
  // adding the first product. The copy dialog gets each branch but the current one as a target.
  return (
    <>
      <PageHeader title={t('warehouse.title')} />
      <PageTools
        search={
          !isFirst && (
            <SearchInput
              aria-label={t('warehouse.searchProduct')}
              placeholder={t('warehouse.searchProduct')}
              delay={300}
              value={filters.search}
              onValueChange={(search) => change({ search })}
            />
          )
        }
        branch={{ branches, value: branchId, onValueChange: place.chooseBranch }}
        filters={
          categories.length > 0 && (
            <Select<string | null>
              aria-label={t('warehouse.category')}
              options={[
                { value: null, label: t('warehouse.allCategories') },
                ...categories.map(({ id, name, color }) => ({ value: id, label: name, colour: color })),
              ]}
              value={filters.categoryId}
              onValueChange={(categoryId) => change({ categoryId })}
            />
          )
        }
        tools={steps.length > 0 && <StepsMenu steps={steps} />}
        second={
          mayCount && (
            <ButtonLink icon={ClipboardList} to={COUNTS} className="lg:hidden">
              {t('warehouse.inventoryCount')}
            </ButtonLink>
          )
        }
        action={
          canReceive &&
          !isFirst && (
            <Button variant="primary" icon={ArrowDownToLine} onClick={() => open('delivery')}>
              {t('warehouse.bulkReceipt.open')}
            </Button>
          )
        }
      />
      {!isFirst && (
        <div className="lg:flex lg:items-center lg:gap-4">
          <div className="min-w-0 lg:flex-1">
            <Tabs
              aria-label={t('warehouse.title')}
              tabs={views.map(([value, label]) => ({
                value,
                label,
                count: counts?.[value],
                waiting: value === 'to-buy' && toBuy > 0,
              }))}
              value={view}
              onValueChange={(chosen) => change({ view: chosen })}
            />
          </div>
          {canEdit && toBuy > 0 && (
            <Button
              variant="plain"
              icon={ListPlus}
              className="text-herb max-lg:my-3 max-lg:w-full max-lg:bg-well max-lg:text-ink lg:-mr-4"
              onClick={() => open('toBuy')}
            >
              {t('warehouse.addToShoppingListBulk', { number: toBuy })}
            </Button>
          )}
        </div>
      )}
      <StockTable
        rows={rows}
        from={found}
        folds={view === 'all' && !isNarrowed && toBuy > 0}
        onMove={(product, type) => setMovement({ product, type })}
        empty={
          <EmptyState
            icon={Package}
            title={t(view === 'to-buy' ? 'warehouse.nothingToBuy' : 'warehouse.noProducts')}
            action={isFirst && canCreate && add}
          >
            {t(
              view === 'to-buy'
                ? 'warehouse.allProductsSufficient'
                : isNarrowed || !isFirst
                  ? 'warehouse.noProductsFound'
                  : 'warehouse.addFirstProduct',
            )}
          </EmptyState>
        }
      />
      <Pages
        from={found}
        page={page}
        pageSize={WAREHOUSE_PAGE_SIZE}
        total={counts?.[view] ?? 0}
        label={t('warehouse.shown')}
        onPageChange={(chosen) => change({ page: chosen })}
      />
      <WarehouseMovementDialog movement={movement} onClose={() => setMovement(null)} />
      <BulkReceiptDialog selectedBranchId={branchId} branches={branches} {...dialog('delivery')} />
      <ReceiptHistoryDialog selectedBranchId={branchId} {...dialog('history')} />
      <WarehouseProductFormDialog branchId={branchId} {...dialog('product')} />
      <ToShoppingListDialog filters={filters} branches={branches} {...dialog('toBuy')} />
      {branch && <WarehouseCategoryManager branch={branch} branches={branches} {...dialog('categories')} />}
      {branch && (
        <CopyInventoryProductsDialog
          source={branch}
          targets={branches.filter(({ id }) => id !== branchId)}
          {...dialog('copy')}
        />
      )}
    </>
  )
}
