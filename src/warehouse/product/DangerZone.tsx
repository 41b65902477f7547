/*
 * Takes a product out of use after a question that names it and says how many dishes take it. The
 * count comes first because the question quotes it, and the deactivation runs only on a yes.
 */
import { failureOf } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, confirm, notify, Section } from '@/core/ui'
import { countDishesTaking, type ProductDetail, useDeactivateProduct } from './useStockProduct'

export function DangerZone({ product: { id, name } }: { product: ProductDetail }) {
  const { t, count } = useLanguage()
  const deactivate = useDeactivateProduct(id)
  const ask = async () => {
    let dishes = 0
    try {
      dishes = await countDishesTaking(id)
    } catch (error) {
      // A failed count ends it here: without the number, nobody is asked and nothing is
      // deactivated.
      return notify.error(failureOf(error))
    }
    // With 0 dishes that sentence drops out and only the general note is left.
    const isSure = await confirm({
      title: t('warehouse.deleteConfirm', { name }),
      text: [dishes > 0 && count(dishes, 'warehouse.dishesTakeIt'), t('warehouse.deleteNote')]
        .filter(Boolean)
        .join(' '),
      action: t('warehouse.deleteProduct'),
    })
    if (isSure) deactivate.mutate()
  }
  return (
    <Section title={t('warehouse.detail.danger')} note={t('warehouse.dangerNote')}>
      <Button variant="danger" busy={deactivate.isPending} onClick={ask}>
        {t('warehouse.deleteProduct')}
      </Button>
    </Section>
  )
}
