/*
 * Shows a dish's small picture with a tooltip that holds the larger one and the name, or an empty
 * placeholder when there is no picture.
 */
import { fileAddress } from '@/core/client/fileAddress'
import { useLanguage } from '@/core/texts'
import { Tooltip, TooltipContent, TooltipTrigger } from '@/core/ui'

/** A dish's picture in its row; under a resting pointer it shows whole. */
export function ItemPhoto({ url, name }: { url: string | null | undefined; name: string }) {
  const { t } = useLanguage()
  // An empty string counts as no picture too. The hook above comes first because hooks must run on
  // every render, whichever way this branch goes.
  if (!url) return <span className="k-prices__photo" data-empty="" title={t('deliveryMenu.noPhoto')} />
  const address = fileAddress(url)
  return (
    <Tooltip>
      <TooltipTrigger delay={120} closeDelay={60}>
        <img className="k-prices__photo" src={address} alt="" loading="lazy" />
      </TooltipTrigger>
      <TooltipContent side="right" className="max-w-72">
        <img src={address} alt="" className="max-h-64 rounded-sm object-contain" />
        {name}
      </TooltipContent>
    </Tooltip>
  )
}
