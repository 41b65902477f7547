import { type QueryKey, useQueryClient } from '@tanstack/react-query'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

/** What the till reads of the catalogue. */
const saleKeys = [
  'pos-sale-init',
  'pos-variants-for-sale',
  'pos-child-variants-for-sale',
  'pos-variant-addons-for-sale',
]

/**
 * After a change of the catalogue: lists whose keys begin so are read again, and so is what the till sells. Waits for the
 * lists on the screen.
 */
export function useCatalogueRefresh() {
  const queryClient = useQueryClient()
  return async (...keys: QueryKey[]): Promise<void> => {
    const changed = [...keys, ...saleKeys.map((key) => [key])]
    await Promise.all(changed.map((queryKey) => queryClient.invalidateQueries({ queryKey })))
  }
}

/** Stands in every row that somebody has saved, also when he changed nothing in it. */
export const changedNow = () => ({ updated_at: new Date().toISOString() })

/** What a form's `onSubmit` gives when a change was refused and somebody has been told so. */
export const told = () => false as const

/** Says that a change was not made; `taken` is for a name or a link that is there already. */
export function tellFailure(error: unknown, taken?: string): void {
  const isTaken = (error as { code?: string }).code === '23505'
  notify.error(isTaken && taken ? taken : translate('posConfig.page.failed', { error: failureText(error) }))
}
