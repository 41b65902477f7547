/*
 * Shows a button that opens the replacement request for one shift, or renders nothing if the shift
 * is past or the viewer has no say over it.
 */
import { UserRoundSearch } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { usePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { ReplacementRequestDialog } from './ReplacementRequestDialog'
import type { OfferedShift } from './useCandidates'

/** Offers the shift that is open to colleagues; for whose it is, and for who plans. */
export function AskForReplacement({ shift }: { shift: OfferedShift }) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  const userId = useSignedIn().user?.id
  const [open, setOpen] = useState(false)
  // A shift dated today can still be offered. Past ones are refused even to planners; for the
  // rest, either owning the shift or the right to edit schedules is enough. The return comes after
  // the hooks, which have to run in every render.
  if (shift.date < getPolishToday() || (shift.user_id !== userId && !hasModulePermission('schedules', 'edit')))
    return null
  return (
    <div>
      <Button icon={UserRoundSearch} onClick={() => setOpen(true)}>
        {t('replacementRequest.title')}
      </Button>
      <ReplacementRequestDialog open={open} onOpenChange={setOpen} shift={shift} />
    </div>
  )
}
