/*
 * Shows the title, size and last synchronisation of the menu together with its main actions. Which
 * actions appear depends on the catalogue: none while it loads, the first import when it has no
 * products, and otherwise adding, pushing the inventory and synchronising. The mutations belong to
 * the catalogue passed in, while the two dialogs are opened through the parent's callbacks.
 */
import { Download, Plus, RefreshCw } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Button, Count, DropdownMenuItem } from '@/core/ui'
import type { HubriseCatalog } from './catalogue/useHubriseCatalog'
import { SyncLine } from './SyncLine'

export function MenuHeader({
  catalog,
  onImport,
  onAdd,
}: {
  catalog: HubriseCatalog
  onImport: () => void
  onAdd: () => void
}) {
  const { t, count } = useLanguage()
  const { productItems, categories, lastSync, modifiedCount } = catalog
  const { initFromPosMutation, addProductsMutation, pushInventoryMutation, syncCatalogMutation } = catalog
  // Products alone decide this, so a menu with categories but no products still offers the import.
  const isFilled = productItems.length > 0
  const size = `${count(productItems.length, 'deliveryMenu.products')} · ${count(categories.length, 'deliveryMenu.categories')}`
  // Wrapped so that the click event does not reach the mutation as its argument; the wide button
  // and the narrow menu entry share it.
  const push = () => pushInventoryMutation.mutate(undefined)
  // Adding and pushing are drawn twice and switched by width: buttons from the `xl` breakpoint up,
  // a menu below it. A change to one has to be made in the other too. Synchronising stays
  // available with a modified count of zero.
  return (
    <header>
      <div>
        <h1>
          {t('deliveryMenu.title')}
          {!catalog.isLoading && <small>{isFilled ? size : t('deliveryMenu.begin')}</small>}
        </h1>
        <p className="k-synced">{lastSync && <SyncLine sync={lastSync} />}</p>
      </div>
      {catalog.isLoading ? null : isFilled ? (
        <>
          <Button
            variant="plain"
            icon={Plus}
            className="max-xl:hidden"
            disabled={addProductsMutation.isPending}
            onClick={onAdd}
          >
            {t('deliveryMenu.add')}
          </Button>
          <Button className="max-xl:hidden" busy={pushInventoryMutation.isPending} onClick={push}>
            {t('deliveryMenu.pushInventory')}
          </Button>
          <span className="xl:hidden">
            <ActionMenu label={t('deliveryMenu.more')}>
              <DropdownMenuItem icon={Plus} disabled={addProductsMutation.isPending} onClick={onAdd}>
                {t('deliveryMenu.add')}
              </DropdownMenuItem>
              <DropdownMenuItem icon={RefreshCw} disabled={pushInventoryMutation.isPending} onClick={push}>
                {t('deliveryMenu.pushInventory')}
              </DropdownMenuItem>
            </ActionMenu>
          </span>
          <Button
            variant="primary"
            className="k-offer__send"
            busy={syncCatalogMutation.isPending}
            onClick={() => syncCatalogMutation.mutate()}
          >
            {t('deliveryMenu.sync')} <Count value={modifiedCount} waiting />
          </Button>
        </>
      ) : (
        <Button variant="primary" icon={Download} busy={initFromPosMutation.isPending} onClick={onImport}>
          {t('deliveryMenu.import')}
        </Button>
      )}
    </header>
  )
}
