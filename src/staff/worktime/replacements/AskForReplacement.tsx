import { UserRoundSearch } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { isAnswered } from './isAnswered'
import { ReplacementRequestDialog } from './ReplacementRequestDialog'
import type { OfferedShift } from './useCandidates'

/** Offers the shift that is open to colleagues. */
export function AskForReplacement({ shift }: { shift: OfferedShift }) {
  const { t } = useLanguage()
  const [open, setOpen] = useState(false)
  if (!isAnswered) return null
  return (
    <div>
      <Button icon={UserRoundSearch} onClick={() => setOpen(true)}>
        {t('replacementRequest.title')}
      </Button>
      <ReplacementRequestDialog open={open} onOpenChange={setOpen} shift={shift} />
    </div>
  )
}
