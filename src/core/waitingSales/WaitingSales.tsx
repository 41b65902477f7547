import { CloudOff } from 'lucide-react'
import { useTranslate } from '@/core/texts'
import { Banner } from '@/core/ui'
import { hasWaiting } from './mark'

/** For whoever leaves this device, or may not sell there: what was sold without a network needs somebody who may. */
export function WaitingSales() {
  const t = useTranslate()
  return (
    hasWaiting() && (
      <Banner tone="wait" icon={CloudOff}>
        {t('waitingSales.text')}
      </Banner>
    )
  )
}
