import { Info } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { IconButton, Popover, PopoverContent, PopoverTrigger } from '@/core/ui'

/** Who accepted an order; where nobody noted it at once, a mark says how that is known. */
export function Accepted({ by, source }: { by: string | null; source: string | null }) {
  const { t } = useLanguage()
  if (!by) return '—'
  if (!source || source === 'app') return by
  const told = t('deliveryReports.sources', source)
  return (
    <span className="inline-flex items-center">
      {by}
      <Popover>
        <PopoverTrigger>
          <IconButton icon={Info} label={told} className="k-soft -my-3" />
        </PopoverTrigger>
        <PopoverContent>
          <p className="max-w-xs p-3">{told}</p>
        </PopoverContent>
      </Popover>
    </span>
  )
}
