import type { ComponentProps } from 'react'
import { useLanguage } from '@/core/texts'
import { InventoryLinksEditor } from '../../products/links/InventoryLinksEditor'

/** What a sale takes off the stock; written at once, apart from the form around it. */
export const StockSection = (links: ComponentProps<typeof InventoryLinksEditor>) => {
  const { t } = useLanguage()
  return (
    <section>
      <h4>{t('posConfig.panels.stock')}</h4>
      <p className="mb-1 text-sm text-soft">{t('posConfig.panels.stockNote')}</p>
      <InventoryLinksEditor {...links} />
    </section>
  )
}
