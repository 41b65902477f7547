/*
 * Offers the statuses that a waiter may set by hand and writes the chosen one through
 * `useTableService`. Leaving an occupied table with money still owed needs a confirmation first;
 * the status the table already has is disabled.
 */
import { Ban, BrushCleaning, Check, ChevronUp } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  confirm,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
  formatMoney,
} from '@/core/ui'
import { TABLE_STATUS_CONFIG, type TableStatus } from '../tables/statuses'
import { useTableService } from '../tables/useTableChanges'
import type { TableWithStatus } from '../tables/useTables'
import { leftOf, openOrdersOf } from './calls'

/**
 * The order is that of the menu; a separator is drawn before 'blocked'.
 */
const choices: { status: TableStatus; icon: typeof Check }[] = [
  { status: 'free', icon: Check },
  { status: 'dirty', icon: BrushCleaning },
  { status: 'blocked', icon: Ban },
]

/** What a waiter says of a table himself; guests and bookings say the rest. */
export function StatusMenu({ table }: { table: TableWithStatus }) {
  const { t } = useLanguage()
  const { updateTableStatus } = useTableService()
  const change = async (status: TableStatus) => {
    // Only an occupied table is checked for unpaid bills. If 45 is left, the dialog names that
    // amount and a refusal changes nothing; with 0 the change goes straight through.
    const left = table.status === 'occupied' ? leftOf(openOrdersOf(table)) : 0
    const isSure =
      left === 0 ||
      (await confirm({
        title: t('floor.leaveUnpaid.title'),
        text: t('floor.leaveUnpaid.text', { amount: formatMoney(left) }),
        action: t('floor.leaveUnpaid.action'),
        danger: false,
      }))
    // The failure notice comes from `useFloorChange`, so the rejection is only swallowed here.
    if (isSure) await updateTableStatus({ id: table.id, status }).catch(() => undefined)
  }
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button>
          {t('floor.changeStatus')} <ChevronUp aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent side="top" align="end">
        {choices.map(({ status, icon }) => [
          status === 'blocked' && <DropdownMenuSeparator key="line" />,
          <DropdownMenuItem key={status} icon={icon} disabled={table.status === status} onClick={() => change(status)}>
            {t(TABLE_STATUS_CONFIG[status].label)}
          </DropdownMenuItem>,
        ])}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
