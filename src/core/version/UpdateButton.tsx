/*
 * Picks the native or the web variant by where the application runs. Either variant asks its own
 * hook whether something newer exists and hands the version and the action to one shared button,
 * which locks itself while the action runs.
 */
import { Download, RefreshCw, Star } from 'lucide-react'
import { useState } from 'react'
import { isNativeShell } from '@/core/native/shell'
import { useLanguage } from '@/core/texts'
import { useNativeUpdate } from '@/core/updates'
import { useNewWebVersion } from './useNewWebVersion'
import { useReloadIntoNewest } from './useReloadIntoNewest'

/** Offers a newer version of the application; there is no button while this one is the newest. */
export const UpdateButton = () => (isNativeShell() ? <NativeUpdateButton /> : <WebUpdateButton />)

function NativeUpdateButton() {
  const { available, downloadAndInstall } = useNativeUpdate()
  return available && <VersionButton kind="native" version={available.version} onPress={downloadAndInstall} />
}

function WebUpdateButton() {
  const version = useNewWebVersion()
  const reload = useReloadIntoNewest()
  // Compared with null on purpose: an empty string means a newer build without a version for
  // people, and still has to show the button.
  return version !== null && <VersionButton kind="web" version={version} onPress={reload} />
}

function VersionButton({
  kind,
  version,
  onPress,
}: {
  kind: 'web' | 'native'
  version: string
  onPress: () => Promise<void>
}) {
  const { t } = useLanguage()
  const [isBusy, setIsBusy] = useState(false)
  const Icon = kind === 'web' ? RefreshCw : Download
  const press = () => {
    setIsBusy(true)
    // Unlocks after a failure too. On the web a reload that goes ahead never settles the promise,
    // so the button stays locked until the page is gone.
    void onPress().finally(() => setIsBusy(false))
  }
  return (
    <button type="button" className="k-version" title={t(`version.${kind}.hint`)} disabled={isBusy} onClick={press}>
      <small>
        <Star aria-hidden />
        {t(`version.${kind}.title`)}
      </small>
      <b>
        <Icon aria-hidden />
        <span>
          {isBusy ? t('common.loading') : [t(`version.${kind}.action`), version && `v${version}`].join(' ').trim()}
        </span>
        <span aria-hidden>→</span>
      </b>
    </button>
  )
}
