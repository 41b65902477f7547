/*
 * Tells which build is running and whether a newer one exists, and offers the way to get it. The
 * facts and the state both read useAppVersion; the remedy differs, as a native application
 * downloads and installs while a browser reloads. Only the native shell also gets a button to look
 * for updates by hand.
 */
import { Check, Download, RefreshCw } from 'lucide-react'
import { useEffect } from 'react'
import { APP_BUILD_ID } from '@/core/build'
import { type TextKey, useLanguage } from '@/core/texts'
import { useNativeUpdate } from '@/core/updates'
import { useReloadIntoNewest } from '@/core/version'
import { Banner, Button, Facts, notify, RecordHead } from '@/core/ui'
import { formatReleaseDate } from './releases'
import { useAppVersion } from './useAppVersion'

/**
 * A platform that is not listed here is shown as the browser version.
 */
const platformNames: Record<string, TextKey> = { android: 'settings.version.android', ios: 'settings.version.ios' }

export function VersionPart() {
  const { t } = useLanguage()
  // Until the platform is known its facts show three dots. The build number and the release date
  // are replaced by false where they do not apply.
  const { isNative, platform, builtAt } = useAppVersion()
  return (
    <>
      <RecordHead title={t('settings.version.title')}>{t('settings.version.text')}</RecordHead>
      <VersionState />
      <Facts
        facts={[
          [
            t('settings.version.platform'),
            platform ? t(platformNames[platform.platform] ?? 'settings.version.web') : '...',
          ],
          [t('settings.version.version'), platform?.appVersion ?? '...'],
          isNative && [t('settings.version.build'), platform?.buildNumber ?? '...'],
          [t('settings.version.hash'), <code key="hash">{APP_BUILD_ID}</code>],
          builtAt !== undefined && [t('settings.version.builtAt'), formatReleaseDate(builtAt)],
        ]}
      />
      {isNative && <NativeCheck />}
    </>
  )
}

function VersionState() {
  const { t } = useLanguage()
  const { isNative, isChecking, newer } = useAppVersion()
  const { downloadAndInstall } = useNativeUpdate()
  const reload = useReloadIntoNewest()
  // The comparison with null is deliberate: an empty string means a newer version without a name,
  // and a plain test for falsy would report that one as the newest.
  if (isChecking || newer === null)
    return (
      <p className="flex gap-3 py-2">
        {isChecking ? <RefreshCw aria-hidden className="text-soft" /> : <Check aria-hidden className="text-soft" />}
        <span>
          <b>{t(isChecking ? 'settings.version.checking' : 'settings.version.newest')}</b>
          <br />
          <span className="text-soft">{!isChecking && t('settings.version.newestText')}</span>
        </span>
      </p>
    )
  // In the browser the brackets come with the value: "3.2" gives "in the browser (v3.2)", while an
  // empty name stays empty and leaves the sentence whole. The native text has its own v, so it
  // gets the bare number.
  return (
    <Banner
      tone="wait"
      action={
        <Button
          variant="primary"
          icon={isNative ? Download : RefreshCw}
          onClick={isNative ? downloadAndInstall : reload}
        >
          {t(isNative ? 'settings.version.update' : 'settings.version.reload')}
        </Button>
      }
    >
      <b>{t('settings.version.older')}</b>
      <br />
      {isNative
        ? t('settings.version.newerNative', { version: newer })
        : t('settings.version.newerWeb', { version: newer && ` (v${newer})` })}
    </Banner>
  )
}

/**
 * Looks for an update once on opening and again at each press of the button.
 */
function NativeCheck() {
  const { t } = useLanguage()
  // The effect depends on check, so it runs again if that function changes. The void keeps the
  // promise from React, which would take a returned value for a cleanup function.
  const { checking, check } = useNativeUpdate()
  // also a release that the user has put off
  useEffect(() => void check({ ignoreDismiss: true }), [check])
  return (
    <Button
      icon={RefreshCw}
      className="mt-4"
      disabled={checking}
      onClick={async () => {
        // Only a search that finds nothing is announced here; the press needs an answer even when
        // nothing on the page changes.
        if (!(await check({ ignoreDismiss: true }))) notify.success(t('settings.version.isNewest'))
      }}
    >
      {t(checking ? 'settings.version.looking' : 'settings.version.look')}
    </Button>
  )
}
