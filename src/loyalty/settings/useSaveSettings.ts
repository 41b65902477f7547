import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureOf, fetchData, newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { type Branding, brandingOf } from '../shared/branding'

export interface ProgramSettings extends Omit<Branding, 'background_url'> {
  is_active: boolean
  terms_text: string
}

export function useSaveSettings(programId: string) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  return async ({ is_active, terms_text, ...look }: ProgramSettings) => {
    try {
      // the look is stored whole: what nobody is asked for stays as it is
      const stored = await newestRow('loyalty_programs', programId)
      const row = { is_active, terms_text, branding: { ...brandingOf(stored.branding), ...look } }
      await fetchData(backendClient.from('loyalty_programs').update(row).eq('id', programId))
    } catch (error) {
      return { form: failureOf(error) }
    }
    await cache.invalidateQueries({ queryKey: ['loyalty-program'] })
    notify.success(t('loyalty.programUpdated'))
  }
}
