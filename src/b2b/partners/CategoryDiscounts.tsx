/*
 * Lets the seller put a discount on a category and take it off again. The form keeps its own
 * category and percentage until saving succeeds, while the list below shows the discounts passed
 * in by the parent. Adding and removing go through the same setDiscount mutation, so while one
 * change runs the controls for both are blocked.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Dot, Field, formatNumber, IconButton, NumberInput, Row, Rows, Select } from '@/core/ui'
import type { usePriceChanges } from '../prices/usePriceChanges'
import type { useDiscounts } from '../prices/usePrices'
import { useOwnCategories } from './useOwnCategories'

/** Discounts on the products of a category; the larger one holds where there is one on everything, too. */
export function CategoryDiscounts({
  discounts,
  setDiscount,
}: {
  /**
   * Derived from the hook's result, so a change to the query's columns shows up here as a type
   * error.
   */
  discounts: NonNullable<ReturnType<typeof useDiscounts>['data']>['ofCategories']
  setDiscount: ReturnType<typeof usePriceChanges>['setDiscount']
}) {
  const { t } = useLanguage()
  // Empty while loading, so the select has no options yet.
  const { data: categories = [] } = useOwnCategories()
  const [categoryId, chooseCategory] = useState<string | null>(null)
  const [percent, setPercent] = useState<number | null>(null)
  // 100 is still accepted and 100.5 is not. An empty field is not an error, but it is not ready
  // either.
  const isWrong = percent !== null && percent > 100
  const isReady = categoryId !== null && percent !== null && !isWrong
  // The mutation reads a percent of null as removal, as the cross in the list uses it, so saving
  // has to wait for isReady.
  const save = () =>
    setDiscount.mutate(
      { percent, categoryId },
      {
        // Cleared only on success: after a failure the entry stays and can be sent again.
        onSuccess: () => {
          chooseCategory(null)
          setPercent(null)
        },
      },
    )
  return (
    <div>
      <form
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and reload the page.
          event.preventDefault()
          // Checked here as well as on the button, so that a submit during a running change does
          // not send it twice.
          if (isReady && !setDiscount.isPending) save()
        }}
      >
        <Field label={t('b2b.categoryDiscount')} error={isWrong && t('b2b.atMostHundred')}>
          <div className="flex flex-wrap gap-2">
            <Select
              className="min-w-40 flex-1"
              aria-label={t('b2b.selectCategory')}
              placeholder={t('b2b.selectCategory')}
              options={categories.map(({ id, name, color }) => ({ value: id, label: name, colour: color }))}
              value={categoryId}
              onValueChange={chooseCategory}
            />
            <NumberInput
              aria-label={`${t('b2b.categoryDiscount')}, %`}
              unit="%"
              decimals={2}
              placeholder="0"
              className="w-28"
              value={percent}
              onValueChange={setPercent}
            />
            <Button type="submit" busy={setDiscount.isPending} disabled={!isReady}>
              {t('b2b.applyDiscount')}
            </Button>
          </div>
        </Field>
      </form>
      {discounts.length > 0 && (
        <Rows className="mt-2">
          {discounts.map(({ id, category_id, inventory_categories: category, discount_percent }) => (
            <Row
              key={id}
              title={
                <>
                  {category?.color && <Dot colour={category.color} className="mr-2 inline-block" />}
                  {category?.name ?? t('b2b.unknownCategory')}
                </>
              }
              value={`−${formatNumber(discount_percent)}%`}
            >
              <IconButton
                icon={X}
                label={`${t('b2b.removeDiscount')}: ${category?.name ?? ''}`}
                disabled={setDiscount.isPending}
                onClick={() => setDiscount.mutate({ percent: null, categoryId: category_id })}
              />
            </Row>
          ))}
        </Rows>
      )}
    </div>
  )
}
