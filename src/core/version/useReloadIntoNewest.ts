import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { useServiceWorkerUpdate } from '@/core/updates'

/** Loads the page anew in the newest version; the promise lasts until the page is gone, or the server is found to be away. */
export function useReloadIntoNewest(): () => Promise<void> {
  const { checkForUpdate, applyUpdate } = useServiceWorkerUpdate()
  return async () => {
    // the page must not come back from the files that are kept of the old version
    await checkForUpdate()
    if (await applyUpdate()) await new Promise(() => {})
    notify.info(translate('updates.later'))
  }
}
