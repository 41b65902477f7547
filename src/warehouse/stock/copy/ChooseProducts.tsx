/*
 * The first step of copying products: the user picks target branches and products of the source
 * branch. Both picks belong to the parent, so they outlast a visit to the next step, while the
 * search text is kept here and is lost on leaving.
 */
import { useState } from 'react'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Loaded, matches, PickerSection, SearchInput } from '@/core/ui'
import { formatStock } from '../../shared/units'
import { useProductsToCopy } from './useProductCopy'

export function ChooseProducts({
  source,
  targets,
  branchIds,
  onBranches,
  productIds,
  onProducts,
  isBusy,
  onCancel,
  onNext,
}: {
  source: Branch
  targets: Branch[]
  branchIds: string[]
  onBranches: (ids: string[]) => void
  productIds: string[]
  onProducts: (ids: string[]) => void
  isBusy: boolean
  onCancel: () => void
  /**
   * Can be pressed only with at least one branch and one product chosen.
   */
  onNext: () => void
}) {
  const { t, count } = useLanguage()
  const [search, setSearch] = useState('')
  // Depends on the source alone, so picking target branches does not change which products are
  // offered.
  const found = useProductsToCopy(source.id)
  // A set, because each offered product is looked up in it on every render.
  const chosen = new Set(productIds)
  return (
    <>
      <div className="k-form">
        <p className="k-soft">{t('warehouse.copy.text')}</p>
        <PickerSection
          title={t('warehouse.copy.to', { branch: source.name })}
          none={t('warehouse.copy.noOtherBranches')}
          options={targets.map(({ id, name }) => ({ value: id, label: name }))}
          value={branchIds}
          onValueChange={onBranches}
        />
        <Loaded from={found}>
          {(products) => {
            // Narrows what is offered, not what is chosen: productIds may hold products that the
            // search hides, and the title counts those too.
            const offered = products.filter(({ name }) => matches(name, search))
            // The picker knows only the products shown and reports only their ids. Chosen ids
            // outside this set are therefore put back by hand: with A and B chosen and only B
            // shown, unticking B reports an empty list, and A remains. Without this, a search
            // followed by a tick would drop the hidden choices.
            const shown = new Set(offered.map(({ id }) => id))
            return (
              <div className="grid gap-4">
                {products.length > 0 && (
                  <SearchInput
                    aria-label={t('warehouse.searchProduct')}
                    placeholder={t('warehouse.searchProduct')}
                    value={search}
                    onValueChange={setSearch}
                  />
                )}
                <PickerSection
                  title={count(productIds.length, 'warehouse.copy.chosen')}
                  none={t(search ? 'warehouse.copy.noneMatches' : 'warehouse.copy.noneThere')}
                  options={offered.map(({ id, name, current_quantity, unit }) => ({
                    value: id,
                    label: name,
                    note: `${t('warehouse.stock')}: ${formatStock(current_quantity, unit)}`,
                  }))}
                  value={offered.filter(({ id }) => chosen.has(id)).map(({ id }) => id)}
                  // what the search hides keeps its state
                  onValueChange={(ids) => onProducts([...productIds.filter((id) => !shown.has(id)), ...ids])}
                />
              </div>
            )
          }}
        </Loaded>
      </div>
      <ActionBar>
        <Button onClick={onCancel} disabled={isBusy}>
          {t('common.cancel')}
        </Button>
        <Button variant="primary" disabled={!branchIds.length || !productIds.length} busy={isBusy} onClick={onNext}>
          {t('common.next')}
        </Button>
      </ActionBar>
    </>
  )
}
