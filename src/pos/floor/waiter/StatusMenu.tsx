import { Ban, BrushCleaning, Check, ChevronUp } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/core/ui'
import { TABLE_STATUS_CONFIG, type TableStatus } from '../tables/statuses'
import { useTableService } from '../tables/useTableChanges'
import type { Table } from '../tables/useTables'

const choices: { status: TableStatus; icon: typeof Check }[] = [
  { status: 'free', icon: Check },
  { status: 'dirty', icon: BrushCleaning },
  { status: 'blocked', icon: Ban },
]

/** What a waiter says of a table himself; guests and bookings say the rest. */
export function StatusMenu({ table }: { table: Table }) {
  const { t } = useLanguage()
  const { updateTableStatus } = useTableService()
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
          <DropdownMenuItem
            key={status}
            icon={icon}
            disabled={table.status === status}
            onClick={() => void updateTableStatus({ id: table.id, status }).catch(() => undefined)}
          >
            {t(TABLE_STATUS_CONFIG[status].label)}
          </DropdownMenuItem>,
        ])}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
