/*
 * Offers the installation that suits the device: steps for iOS, the browser's own prompt, or the
 * Android package. An application that already runs standalone gets a confirmation instead, and a
 * device with no way to install gets nothing. The Android part compares the offered release with
 * the installed one through useApkRelease.
 */
import { Check, Download } from 'lucide-react'
import { IosSteps, isIos, useInstallPrompt } from '@/core/install'
import { isNativeShell } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { APK_ADDRESS, NATIVE_RELEASES_ADDRESS } from '@/core/updates'
import { Button, ButtonLink, Rule, Rules, Section } from '@/core/ui'
import { formatReleaseDate } from './releases'
import { useApkRelease } from './useApkRelease'

/**
 * Each name is also a key under settings.getApp, put together in the list below; as const keeps
 * the names literal so that the keys can be type-checked.
 */
const gains = ['icon', 'offline', 'push', 'nfc', 'gps', 'updates'] as const

/** The ways to have the application on this device; only those that there are here. */
export function InstallSection() {
  const { t } = useLanguage()
  // The hooks stand before both early returns, because React needs them called in the same order
  // on every render.
  const { canInstall, isStandalone, isInstalling, install } = useInstallPrompt()
  if (isStandalone)
    return (
      <Section title={t('settings.installed.title')}>
        <p>{t('settings.installed.text')}</p>
        <p className="k-soft">{t('settings.installed.gains')}</p>
      </Section>
    )
  // The package is offered on anything but iOS, a desktop browser included, as long as an address
  // for the releases is set.
  const hasApk = NATIVE_RELEASES_ADDRESS !== '' && !isIos()
  if (!canInstall && !hasApk && !isIos()) return null
  // On iOS the steps take the place of the buttons, even if canInstall is true. The list of gains
  // is left out inside the native shell, where the application is installed already.
  return (
    <Section title={t('settings.getApp.title')}>
      {isIos() ? (
        <IosSteps />
      ) : (
        <Rules>
          {canInstall && (
            <Rule title={t('settings.getApp.quick')} note={t('settings.getApp.quickText')}>
              <Button icon={Download} busy={isInstalling} onClick={install}>
                {t(isInstalling ? 'settings.getApp.installing' : 'install.now')}
              </Button>
            </Rule>
          )}
          {hasApk && <AndroidRule />}
        </Rules>
      )}
      {!isNativeShell() && (
        <>
          <h4 className="mt-4 font-semibold">{t('settings.getApp.gains')}</h4>
          <ul className="mt-1 grid gap-1 sm:grid-cols-2">
            {gains.map((gain) => (
              <li key={gain} className="flex items-center gap-2">
                <Check aria-hidden className="size-4 shrink-0 text-soft" />
                {t(`settings.getApp.${gain}`)}
              </li>
            ))}
          </ul>
        </>
      )}
    </Section>
  )
}

/**
 * Without a known release only the link to all versions and a plain download remain. With a
 * release but no installed application the note gives its date and any changelog; with both it
 * tells whether the release is newer, followed by the installed version.
 */
function AndroidRule() {
  const { t } = useLanguage()
  const { release, installed, isNewer } = useApkRelease()
  const version = release?.version
  // The object with version and build fills both placeholders of the text; with nothing installed
  // this stays null and is not shown.
  const own = installed && t('settings.apk.installed', installed)
  // The address is the same in every case, only label and file name change: release 2.4.0 suggests
  // pos-v2.4.0.apk, an unknown one pos.apk. The button stands out only for a newer release, which
  // takes an installed application to compare with, so in a browser it stays quiet.
  return (
    <>
      <Rule
        title="Android"
        note={
          <>
            {release && installed && (
              <>
                {t(isNewer ? 'settings.apk.newer' : 'settings.apk.newest', { version })}. {own}
              </>
            )}
            {release && !installed && t('settings.apk.from', { date: formatReleaseDate(release.uploadedAt) })}
            {release && !installed && release.changelog && (
              <span className="block whitespace-pre-line">{release.changelog}</span>
            )}
            <a className="block" href={NATIVE_RELEASES_ADDRESS} target="_blank" rel="noopener noreferrer">
              {t('settings.apk.all')}
            </a>
          </>
        }
      >
        <ButtonLink
          icon={Download}
          variant={isNewer ? 'primary' : 'quiet'}
          href={APK_ADDRESS}
          download={version ? `pos-v${version}.apk` : 'pos.apk'}
        >
          {version
            ? t(isNewer ? 'settings.apk.getNewer' : 'settings.apk.getVersion', { version })
            : t('settings.apk.get')}
        </ButtonLink>
      </Rule>
      <li>
        <p className="k-help">{t('settings.apk.how')}</p>
      </li>
    </>
  )
}
