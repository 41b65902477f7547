import { useQueryClient } from '@tanstack/react-query'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'

/** What is wrong with a product that was not saved, by its field. */
export function useProductRefusal() {
  const { t } = useLanguage()
  const cache = useQueryClient()
  return (error: unknown): { category_id?: string; form?: string } => {
    const { code, message } = error as { code?: string; message: string }
    if (code !== '23503' || !message.includes('category_id'))
      return { form: `${t('common.error')}: ${failureText(error)}` }
    // somebody has deleted it while the form was open, which goes on naming it
    void cache.invalidateQueries({ queryKey: ['warehouse-categories'], refetchType: 'none' })
    return { category_id: t('warehouse.categoryGone') }
  }
}
