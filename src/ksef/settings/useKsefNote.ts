/*
 * Sums up the state of the integrations in one short note with a tone. A missing or expired access
 * goes first, then one about to expire, and without trouble the names are listed. Until the data
 * is there it gives nothing.
 */
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { type RecordPart, useNow } from '@/core/ui'
import { standingOf } from './integrations/standing'
import { useIntegrations } from './integrations/useIntegrations'

const HOUR = 3_600_000

/** In a few words, whether KSeF works; the first trouble counts. */
export function useKsefNote(isWanted: boolean): Pick<RecordPart, 'note' | 'tone'> {
  const { t, count } = useLanguage()
  const now = useNow(HOUR)
  const { data } = useIntegrations(useOrganization().currentOrganization?.id, isWanted)
  if (!data) return {}
  if (data.length === 0) return { note: t('ksefSettings.none') }
  // Inactive integrations are left out, so they cannot raise a warning.
  const standings = data.filter(({ is_active }) => is_active).map((one) => standingOf(one, now))
  const wrong = standings.map(({ state }) => state).find((state) => state === 'missing' || state === 'expired')
  if (wrong) return { note: t(`ksefSettings.is.${wrong}`), tone: 'wrong' }
  const soon = standings.find((one) => one.state === 'expires')
  // The state is checked again to narrow the type, as only this one is read for its days.
  if (soon?.state === 'expires') return { note: count(soon.days, 'ksefSettings.expires'), tone: 'wait' }
  return { note: data.map(({ name }) => name).join(', ') }
}
