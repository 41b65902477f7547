/*
 * Lists the steps of one set and lets them be added, edited and deleted. The steps are loaded by
 * the id of the set, and together with the categories and products of the branch they show which
 * required steps offer nothing to choose. `SetSteps` holds the state of the dialog and passes the
 * changes on, while `Step` only displays one entry and reports clicks. The set's name and the back
 * button appear below the `md` width only, where this panel stands in place of the list.
 */
import { ArrowLeft, Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, Dot, IconButton, Loaded } from '@/core/ui'
import { useProducts } from '../products/useProducts'
import type { CategoryEntry } from '../records/categories'
import { formatPln } from '../records/values'
import { StepDialog } from './StepDialog'
import { emptySteps } from './stepOffer'
import { type ProductSet, type SetChanges, type SetStep, useSetSteps } from './useSets'

/** The steps of the chosen set in their order. */
export function SetSteps({
  set,
  branchId,
  categories,
  changes,
  onBack,
}: {
  /**
   * Gives the id and the heading; the steps shown here come from `useSetSteps` and not from
   * `set.steps`.
   */
  set: ProductSet
  branchId: string
  categories: readonly CategoryEntry[]
  /**
   * Comes from the owner, so the list of sets and this panel work with the same mutations.
   */
  changes: SetChanges
  /** where the steps stand in place of the list */
  onBack: () => void
}) {
  const { t } = useLanguage()
  // The number of loaded steps also goes to the dialog as `count`, from which a new step gets its
  // start values. It is 0 until the steps have arrived.
  const steps = useSetSteps(set.id)
  const { data: products } = useProducts(branchId)
  // While the steps or the products are missing, the `&&` chain yields undefined and the set is
  // empty, so no step is marked too early. Entries are the step objects themselves:
  // `empty.has(step)` compares by identity, so `emptySteps` has to return the very objects it was
  // given, not copies.
  const empty = new Set(steps.data && products && emptySteps(steps.data, categories, products))
  // Null closes the dialog, `'new'` opens it for another step, and a step opens it with that
  // step's values.
  const [edited, setEdited] = useState<SetStep | 'new' | null>(null)

  // Nothing is sent unless the question is confirmed. No local state needs clearing afterwards, as
  // the list is drawn from `steps` alone.
  const deleteStep = async ({ id, name }: SetStep) => {
    const title = t('posConfig.sets.deleteStepQuestion')
    if (await confirm({ title, text: name, action: t('posConfig.sets.deleteStep') })) changes.deleteStep.mutate(id)
  }

  return (
    <section className="min-w-0">
      <Button variant="plain" icon={ArrowLeft} className="-ml-4 md:hidden" onClick={onBack}>
        {t('posConfig.products.backToList')}
      </Button>
      <p className="text-lg font-semibold wrap-anywhere md:hidden">{set.name}</p>
      <div className="flex items-center justify-between gap-3">
        <h3>{t('posConfig.sets.steps')}</h3>
        <Button icon={Plus} onClick={() => setEdited('new')}>
          {t('posConfig.sets.addStep')}
        </Button>
      </div>
      <Loaded from={steps}>
        {(list) =>
          list.length > 0 ? (
            <ol className="mt-2 divide-y divide-line">
              {list.map((step) => (
                <Step
                  key={step.id}
                  step={step}
                  isEmpty={empty.has(step)}
                  onEdit={() => setEdited(step)}
                  onDelete={() => deleteStep(step)}
                />
              ))}
            </ol>
          ) : (
            <div className="k-empty">
              <h3>{t('posConfig.sets.noSteps')}</h3>
              <p>{t('posConfig.sets.noStepsNote')}</p>
            </div>
          )
        }
      </Loaded>
      <StepDialog
        edited={edited}
        place={{ setId: set.id, count: steps.data?.length ?? 0 }}
        branchId={branchId}
        categories={categories}
        save={changes.saveStep}
        onClose={() => setEdited(null)}
      />
    </section>
  )
}

/**
 * Shows one step with its categories, whether it is covered by the price of the set, and its extra
 * charges. Charges are listed only for a step that is not included in the price, and at most three
 * of them: with five products, three are named and the remaining two are given as a number.
 */
function Step({
  step,
  isEmpty,
  onEdit,
  onDelete,
}: {
  step: SetStep
  /** nothing is left to choose, though a guest must */
  isEmpty: boolean
  /**
   * Editing hands over the whole step, deleting asks first; both are bound to their step in
   * `SetSteps`, so no argument is needed here.
   */
  onEdit: () => void
  onDelete: () => void
}) {
  const { t } = useLanguage()
  // The number behind a category counts its hand-picked products. It is left out when that list is
  // null or empty, so `(0)` is never shown. A category or product that is missing from its entry
  // leaves the name blank without breaking the row.
  const { name, step_number, categories, products, is_included_in_price, is_required } = step
  return (
    <li className="flex items-start gap-2 py-3">
      <div className="grid min-w-0 flex-1 gap-1.5 text-sm">
        <p className="flex flex-wrap items-center gap-x-2 gap-y-1 wrap-anywhere">
          <Badge>
            {t('posConfig.sets.step')} {step_number}
          </Badge>
          <b className="text-base font-semibold">{name}</b>
        </p>
        <p className="flex flex-wrap gap-x-3 gap-y-1">
          {categories.map(({ id, category, selected_product_ids: chosen }) => (
            <span key={id} className="flex items-center gap-1.5">
              {category?.color && <Dot colour={category.color} />}
              {category?.name}
              {chosen?.length ? ` (${chosen.length})` : ''}
            </span>
          ))}
          {categories.length === 0 && <span className="text-soft">{t('posConfig.sets.noCategories')}</span>}
        </p>
        <p className="flex flex-wrap gap-1.5">
          <Badge>{is_included_in_price ? t('posConfig.sets.inPrice') : t('posConfig.sets.extra')}</Badge>
          {!is_required && <Badge>{t('posConfig.sets.optional')}</Badge>}
        </p>
        {isEmpty && <p className="font-medium text-red">{t('posConfig.sets.nothingSold')}</p>}
        {!is_included_in_price && products.length > 0 && (
          <div className="text-soft">
            {t('posConfig.sets.charges')}
            <ul>
              {products.slice(0, 3).map(({ id, product, extra_price }) => (
                <li key={id}>
                  {product?.name} +{formatPln(extra_price)}
                </li>
              ))}
            </ul>
            {products.length > 3 && t('posConfig.sets.andMore', { number: products.length - 3 })}
          </div>
        )}
      </div>
      <span className="flex flex-none">
        <IconButton icon={Pencil} label={t('posConfig.sets.editStepOne', { name })} onClick={onEdit} />
        <IconButton icon={Trash2} label={t('posConfig.sets.deleteStepOne', { name })} onClick={onDelete} />
      </span>
    </li>
  )
}
