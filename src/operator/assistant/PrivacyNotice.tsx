/*
 * Shows a privacy banner until it is closed, and remembers that in localStorage. It names the
 * processor if there is one and otherwise says that nothing leaves the system.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { useAssistantProcessor } from '@/core/assistant'
import { inBold, useLanguage } from '@/core/texts'
import { Banner, IconButton } from '@/core/ui'

/**
 * A new key would bring the notice back for everybody who has closed it.
 */
const KEY = 'ai_assistant_privacy_acknowledged_v1'

function wasRead(): boolean {
  try {
    return localStorage.getItem(KEY) === 'true'
  } catch {
    // Where storage is blocked the notice counts as unread.
    return false
  }
}

/** Who reads what is typed here, until the user has closed it on this device. */
export function PrivacyNotice() {
  const { t } = useLanguage()
  const processor = useAssistantProcessor()
  const [isClosed, setClosed] = useState(wasRead)
  if (isClosed) return null
  const close = () => {
    // Comes before the write, so the banner closes even if storing fails.
    setClosed(true)
    try {
      localStorage.setItem(KEY, 'true')
    } catch {
      // it comes again next time
    }
  }
  return (
    <Banner
      tone="wait"
      className="k-assistant__notice"
      action={<IconButton icon={X} label={t('common.close')} onClick={close} />}
    >
      <strong>{t('assistantPage.privacy.title')}</strong>{' '}
      {inBold(processor ? t('assistantPage.privacy.processor', { processor }) : t('assistantPage.privacy.here'))}{' '}
      {t('assistantPage.privacy.readsOnly')} {inBold(t('assistantPage.privacy.warning'))}
    </Banner>
  )
}
