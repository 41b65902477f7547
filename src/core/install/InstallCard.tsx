/*
 * Shows the invitation to install, with words and icon for a phone or a desktop. On iOS the
 * written steps take the place of the buttons; elsewhere one button installs and another puts it
 * off. Closing and "later" both call `onDismiss`, and hiding the card is left to whoever renders
 * it.
 */
import { Download, Monitor, Smartphone, X } from 'lucide-react'
import { useId } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton } from '@/core/ui'
import { isIos, isMobile } from './device'
import { IosSteps } from './IosSteps'

export default function InstallCard({
  onInstall,
  onDismiss,
}: {
  onInstall: () => Promise<unknown>
  onDismiss: () => void
}) {
  const { t } = useLanguage()
  // Links the heading to the `aside` as its accessible name.
  const title = useId()
  // Becomes part of the text keys, as in `install.mobile.subtitle`, so both values must match the
  // branches in the texts.
  const device = isMobile() ? 'mobile' : 'desktop'
  const Icon = isMobile() ? Smartphone : Monitor
  return (
    <aside className="k-ask k-ask--side" aria-labelledby={title}>
      <div className="flex items-center gap-3 pr-10">
        <Icon aria-hidden className="size-8 text-soft" />
        <div>
          <h2 id={title}>{t('install.title')}</h2>
          <p className="text-soft">{t(`install.${device}.subtitle`)}</p>
        </div>
      </div>
      <IconButton icon={X} label={t('common.close')} className="absolute top-3 right-3" onClick={onDismiss} />
      {isIos() ? (
        <IosSteps />
      ) : (
        <>
          <p>{t(`install.${device}.text`)}</p>
          <div className="flex flex-wrap gap-2">
            <Button variant="primary" icon={Download} onClick={onInstall}>
              {t('install.now')}
            </Button>
            <Button onClick={onDismiss}>{t('install.later')}</Button>
          </div>
        </>
      )}
    </aside>
  )
}
