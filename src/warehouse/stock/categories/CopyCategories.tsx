/*
 * Lets the user pick categories of one branch and the branches that receive them, then hands the
 * choice to copyCategoriesToBranches. The picks live only in this component, so they are gone once
 * it unmounts.
 */
import { useState } from 'react'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Checkbox, PickerSection } from '@/core/ui'
import type { StockCategory } from '../../shared/useStockCategories'
import { useCategoryWrites } from './useCategoryWrites'

/** Gives other branches the categories of one, and its products if wanted. */
export function CopyCategories({
  branchId,
  categories,
  targets,
  onDone,
}: {
  branchId: string
  categories: StockCategory[]
  /**
   * Expected without the source branch, since nothing here filters it out; the manager passes the
   * others only.
   */
  targets: Branch[]
  /**
   * Runs on cancel as well as after a copy, so it does not tell that anything was copied.
   */
  onDone: () => void
}) {
  const { t, count } = useLanguage()
  const { copyCategoriesToBranches } = useCategoryWrites(branchId)
  const [categoryIds, setCategoryIds] = useState<string[]>([])
  const [branchIds, setBranchIds] = useState<string[]>([])
  // Off at first: products go along only if the user asks for it.
  const [withProducts, setWithProducts] = useState(false)
  const [isCopying, setCopying] = useState(false)

  const copy = async () => {
    setCopying(true)
    // Failures are notified there and come back as false, so there is no catch here. The view then
    // stays open with its picks, ready for another try.
    const isDone = await copyCategoriesToBranches({ categoryIds, branchIds, withProducts })
    setCopying(false)
    if (isDone) onDone()
  }
  return (
    <>
      <div className="k-form">
        <PickerSection
          title={t('warehouse.selectCategoriesToCopy')}
          options={categories.map(({ id, name, description }) => ({ value: id, label: name, note: description }))}
          value={categoryIds}
          onValueChange={setCategoryIds}
        />
        <PickerSection
          title={t('warehouse.selectTargetBranches')}
          options={targets.map(({ id, name }) => ({ value: id, label: name }))}
          value={branchIds}
          onValueChange={setBranchIds}
        />
        <div>
          <Checkbox value={withProducts} onValueChange={setWithProducts} label={t('warehouse.copyAlsoProducts')} />
          <p className="k-help">{t('warehouse.copyAlsoProductsDesc')}</p>
        </div>
        <p className="k-soft">{t('warehouse.copyWillSkipDuplicates')}</p>
      </div>
      <ActionBar>
        <Button onClick={onDone}>{t('common.cancel')}</Button>
        <Button variant="primary" disabled={!categoryIds.length || !branchIds.length} busy={isCopying} onClick={copy}>
          {t('warehouse.copyCategories', { number: count(categoryIds.length, 'warehouse.categoriesCounted') })}
        </Button>
      </ActionBar>
    </>
  )
}
