/*
 * Saves the settings form to the programme's row and reports it through useSaving.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData, newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { type Branding, brandingOf } from '../shared/branding'
import { useSaving } from '../shared/useSaving'

/**
 * The form has no field for the background, so it is left out here and store takes it from the
 * stored row.
 */
export interface ProgramSettings extends Omit<Branding, 'background_url'> {
  is_active: boolean
  terms_text: string
}

async function store(programId: string, { is_active, terms_text, ...look }: ProgramSettings): Promise<void> {
  // the look is stored whole: what nobody is asked for stays as it is
  const stored = await newestRow('loyalty_programs', programId)
  // Later spreads win: defaults, then what is stored, then what was typed. A stored background_url
  // survives, and a logo_url that was emptied is saved as empty. If the read before this fails,
  // nothing is written.
  const row = { is_active, terms_text, branding: { ...brandingOf(stored.branding), ...look } }
  await fetchData(backendClient.from('loyalty_programs').update(row).eq('id', programId))
}

export function useSaveSettings(programId: string) {
  const { t } = useLanguage()
  const save = useSaving('loyalty-program')
  return (entries: ProgramSettings) => save(store(programId, entries), t('loyalty.programUpdated'))
}
