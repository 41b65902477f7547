/*
 * Lists the hourly rates of one contract in a table and lets the user add, edit or delete them.
 * The rates and the three writes come from useRates. Adding and editing share one drawer with
 * RateForm, while deleting asks for confirmation and reports its result here. A single state value
 * decides whether the drawer is open and what it works on.
 */
import { Pencil, Plus, Trash } from 'lucide-react'
import { useState } from 'react'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Badge,
  Button,
  confirm,
  Drawer,
  DrawerContent,
  DropdownMenuItem,
  formatAmount,
  notify,
  Section,
  Table,
} from '@/core/ui'
import { RateForm } from './RateForm'
import { useRates, type Rate } from './useRates'

/** The named rates of a saved contract, for whoever may change contracts. */
export function ContractHourlyRatesEditor({
  contractId,
  organizationId,
}: {
  contractId: string
  organizationId: string
}) {
  const { t } = useLanguage()
  const { rates, add, change, remove } = useRates(contractId, organizationId)
  /** 'new' for one that does not exist yet */
  const [open, setOpen] = useState<Rate | 'new' | null>(null)
  // The state has three cases: null keeps the drawer shut, 'new' opens it with no rate so that
  // RateForm adds one, and a rate opens it for editing that rate. The drawer's own open event only
  // ever closes it; opening goes through setOpen in the button or the row menu.
  const edited = open === 'new' ? null : open

  const askToRemove = async ({ id, rate_name }: Rate) => {
    const question = {
      title: t('hourlyRates.confirmDeleteRate'),
      text: rate_name,
      action: t('hourlyRates.deleteRate'),
    }
    // Declining ends here without a write or a message.
    if (!(await confirm(question))) return
    try {
      await remove(id)
      notify.success(t('hourlyRates.rateDeleted'))
    } catch (error) {
      // Code 23503 is Postgres's foreign key violation: something still refers to the rate. That
      // case gets its own explanation, any other failure the general text of the error.
      const isUsed = (error as { code?: string }).code === '23503'
      notify.error(`${t('hourlyRates.rateDeleteError')}: ${isUsed ? t('hourlyRates.rateIsUsed') : failureText(error)}`)
    }
  }
  return (
    <Section
      title={t('hourlyRates.title')}
      tools={
        <Button variant="plain" icon={Plus} onClick={() => setOpen('new')}>
          {t('hourlyRates.addRate')}
        </Button>
      }
    >
      <Table
        rows={rates.data}
        from={rates}
        empty={t('hourlyRates.noRatesDefined')}
        aria-label={t('hourlyRates.title')}
        columns={[
          { key: 'name', head: t('hourlyRates.name'), phone: 'title', cell: ({ rate_name }) => rate_name },
          {
            key: 'status',
            head: t('hourlyRates.status'),
            phone: 'state',
            // Inactive rates stay in the list and are told apart by this badge alone.
            cell: ({ is_active }) => <Badge>{t(is_active ? 'hourlyRates.active' : 'hourlyRates.inactive')}</Badge>,
          },
          {
            key: 'rate',
            head: t('hourlyRates.rate'),
            money: true,
            phone: 'sum',
            cell: ({ hourly_rate }) => `${formatAmount(hourly_rate)} zł/h`,
          },
          {
            key: 'actions',
            head: t('hourlyRates.actions'),
            tools: true,
            // The menu passes on the whole row, as the form fills its fields from it and the
            // confirmation shows its name.
            cell: (rate) => (
              <ActionMenu>
                <DropdownMenuItem icon={Pencil} onClick={() => setOpen(rate)}>
                  {t('hourlyRates.editRate')}
                </DropdownMenuItem>
                <DropdownMenuItem icon={Trash} danger onClick={() => void askToRemove(rate)}>
                  {t('hourlyRates.deleteRate')}
                </DropdownMenuItem>
              </ActionMenu>
            ),
          },
        ]}
      />
      <Drawer open={open !== null} onOpenChange={() => setOpen(null)}>
        <DrawerContent title={t(edited ? 'hourlyRates.editRate' : 'hourlyRates.newHourlyRate')}>
          <RateForm rate={edited} onAdd={add} onChange={change} onClose={() => setOpen(null)} />
        </DrawerContent>
      </Drawer>
    </Section>
  )
}
