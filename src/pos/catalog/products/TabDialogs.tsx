import { memo, Suspense, useState } from 'react'
import { type TabDialog, tabDialogs } from './dialogs'

/** The dialogs that were opened so far, each with what was entered in it. */
export const TabDialogs = memo(function TabDialogs({
  branchId,
  opened,
  onClose,
}: {
  branchId: string
  opened: TabDialog | null
  onClose: () => void
}) {
  const [made, setMade] = useState<TabDialog[]>([])
  if (opened && !made.includes(opened)) setMade([...made, opened])
  return made.map((name) => {
    const Dialog = tabDialogs[name]
    return (
      <Suspense key={name}>
        <Dialog open={opened === name} onOpenChange={(open) => !open && onClose()} branchId={branchId} />
      </Suspense>
    )
  })
})
