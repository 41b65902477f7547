import { Strip } from '@/core/ui'
import { useTill } from './TillProvider'
import { screen, useScreen } from './state'

/** The till: products on the left, the bill on the right, and what covers them. */
export function SaleScreen() {
  const { startData } = useTill()
  const categoryId = useScreen((state) => state.selectedCategoryId)
  const roots = startData.categories.filter((category) => !category.parent_category_id)
  return (
    <div className="k-till">
      <div className="k-board">
        <div className="k-board__bar" />
        <Strip
          options={roots.map(({ id, name }) => ({ value: id, label: name }))}
          value={categoryId}
          onValueChange={(selectedCategoryId) => screen.set({ selectedCategoryId })}
        />
        <div className="k-tiles">{/* product and set tiles */}</div>
      </div>
      <section className="k-bill" aria-label="Rachunek">
        {/* the cart: head, body, foot */}
      </section>
      {/* checkout */}
    </div>
  )
}
