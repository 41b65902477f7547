import { useLanguage } from '@/core/texts'

/** How the application is installed where browsers make no offer. */
export function IosSteps() {
  const { t } = useLanguage()
  return (
    <div>
      <p>{t('install.ios.intro')}</p>
      <ol className="list-decimal pl-5">
        <li>
          {t('install.ios.share')} <span aria-hidden>⎋</span> {t('install.ios.inBrowser')}
        </li>
        <li>{t('install.ios.add')}</li>
        <li>{t('install.ios.confirm')}</li>
      </ol>
    </div>
  )
}
