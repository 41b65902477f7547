import { RefreshCw } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'

/** Reads a part of the listing from Google once more. */
export function RefreshButton({ from }: { from: { isFetching: boolean; refetch: () => unknown } }) {
  const { t } = useLanguage()
  return (
    <IconButton
      icon={RefreshCw}
      label={t('googleProfile.refresh')}
      busy={from.isFetching}
      onClick={() => void from.refetch()}
    />
  )
}
