import { useLanguage } from '@/core/texts'
import { Alert } from '@/core/ui'
import { hasGuestsApp } from './guestsApp'

/** Told before somebody makes a programme that no guest can join yet. */
export function NoGuestsApp() {
  const { t } = useLanguage()
  return hasGuestsApp() ? null : <Alert variant="wait">{t('loyalty.noGuestsApp')}</Alert>
}
