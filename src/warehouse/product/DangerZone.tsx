import { useLanguage } from '@/core/texts'
import { Button, confirm, Section } from '@/core/ui'
import { type ProductDetail, useDeactivateProduct } from './useStockProduct'

export function DangerZone({ product: { id, name } }: { product: ProductDetail }) {
  const { t } = useLanguage()
  const deactivate = useDeactivateProduct(id)
  const ask = async () => {
    const isSure = await confirm({
      title: t('warehouse.deleteConfirm', { name }),
      text: t('warehouse.deleteNote'),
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
