/*
 * Shows the employee reminders in a drawer, fifty to a page. AllReminders draws the frame, and
 * List inside it reads the current page and feeds both the rows and the pager. The pager's total
 * is taken from the first row, since the total travels on the rows themselves; a page without rows
 * counts as 0.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, Loaded, Pages, Rows } from '@/core/ui'
import { widgetsKey } from '../../grid/useWidgetReads'
import { ReminderRow } from './ReminderRow'
import { loadEmployeeReminders, PAGE } from './reminders'

export function AllReminders({ open, onOpenChange }: { open: boolean; onOpenChange: (open: boolean) => void }) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('dashboard.employeeReminders')}>
        <List />
      </DrawerContent>
    </Drawer>
  )
}

function List() {
  // Render this only once an organisation is current, as its id is read without a fallback.
  const organizationId = useOrganization().currentOrganization!.id
  const [page, setPage] = useState(1)
  // The page is part of the key, so each page is cached on its own. keepPreviousData leaves the
  // old rows up while the next page loads.
  const found = useQuery({
    queryKey: [widgetsKey, organizationId, 'all-reminders', page],
    // Page 1 starts at offset 0, page 3 at (3 - 1) * 50 = 100.
    queryFn: () => loadEmployeeReminders(organizationId, PAGE, (page - 1) * PAGE),
    placeholderData: keepPreviousData,
  })
  return (
    <Loaded from={found}>
      {(reminders) => (
        <>
          <Rows>
            {reminders.map((reminder) => (
              <ReminderRow key={reminder.user_id + reminder.message} reminder={reminder} />
            ))}
          </Rows>
          <Pages from={found} page={page} pageSize={PAGE} total={reminders[0]?.total ?? 0} onPageChange={setPage} />
        </>
      )}
    </Loaded>
  )
}
