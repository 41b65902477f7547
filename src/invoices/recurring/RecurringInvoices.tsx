/*
 * Lists the schedules of the organisation in a table, where each can be paused, deleted or opened
 * to see its history. Rows come from one query, and the writes renew that query themselves, so
 * nothing here copies or patches the rows. The only state is the id of the open schedule; the
 * history sheet gets the row that has this id in the latest data. Rights in the invoices module
 * decide whether the switch works and whether the delete button is there.
 */
import { Repeat, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { writeDay } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, ButtonLink, type Column, confirm, EmptyState, IconButton, PageHeader, Switch, Table } from '@/core/ui'
import { invoicePage, INVOICES } from '../shared/paths'
import { RecurringHistory } from './RecurringHistory'
import { type RecurringInvoice, useRecurringInvoices, useRecurringWrites } from './useRecurringInvoices'

/** Invoices that the backend issues by itself, again and again. */
export default function RecurringInvoices() {
  const { t, locale } = useLanguage()
  const found = useRecurringInvoices()
  const { toggleActive, deleteRecurring } = useRecurringWrites()
  const { canEdit, canDelete } = useModulePermissions('invoices')
  // An id and not the row, so that the sheet shows fresh values after each reading. Once a deleted
  // schedule is gone from the data, `find` gives nothing, `schedule` becomes null and the sheet
  // closes.
  const [openId, setOpenId] = useState<string | null>(null)

  const remove = async ({ id }: RecurringInvoice) => {
    // Nothing is deleted before this promise answers yes. `deleteRecurring` reports success or
    // failure by itself, so its result needs no handling here.
    const isSure = await confirm({
      title: t('recurringInvoices.deleteTitle'),
      text: t('recurringInvoices.deleteText'),
      action: t('common.delete'),
      keep: t('common.cancel'),
    })
    if (isSure) await deleteRecurring(id)
  }
  const columns: Column<RecurringInvoice>[] = [
    {
      key: 'name',
      head: t('recurringInvoices.name'),
      phone: 'title',
      className: 'k-grows',
      cell: ({ name }) => name || '-',
      // A schedule with a contractor shows the name the contractor has now. The template holds a
      // buyer's name only where the invoice had no contractor, so it comes second.
      second: ({ contractor, template_data }) => contractor?.company_name ?? template_data.buyer_name ?? '—',
    },
    {
      key: 'frequency',
      head: t('recurringInvoices.frequency'),
      phone: 'meta',
      // Only a custom frequency needs its months spelled out; the other three say their interval
      // by their name.
      cell: ({ frequency, interval_months: months }) =>
        `${t(`recurringInvoices.frequencies.${frequency}`)}${
          frequency === 'custom' ? ` (${t('recurringInvoices.months', { months })})` : ''
        }`,
    },
    {
      key: 'next',
      head: t('recurringInvoices.next'),
      phone: 'state',
      // The order matters: a paused schedule shows as paused even if `retry_at` is set, and a
      // failed one shows the failure and not its date. The date appears only for an active
      // schedule with no retry pending.
      cell: ({ is_active, retry_at, next_generation_date: day }) =>
        !is_active ? (
          <span className="k-soft">{t('recurringInvoices.paused')}</span>
        ) : retry_at ? (
          <Badge tone="wrong">{t('recurringInvoices.notIssued')}</Badge>
        ) : (
          writeDay(day, locale, { brief: true })
        ),
    },
    {
      key: 'last',
      head: t('recurringInvoices.last'),
      // The id makes the link and the joined invoice its text, so the cell stays empty unless both
      // are there.
      cell: ({ last_generated_invoice_id: id, last_invoice }) =>
        id &&
        last_invoice && (
          <ButtonLink variant="plain" className="-mx-3" to={invoicePage(id)}>
            {last_invoice.invoice_number}
          </ButtonLink>
        ),
    },
    {
      key: 'active',
      head: t('recurringInvoices.active'),
      phone: 'tools',
      // The name is in the label because otherwise every switch in the table would read the same
      // to a screen reader.
      cell: ({ id, name, is_active }) => (
        <Switch
          className="align-middle"
          aria-label={`${t('recurringInvoices.active')}: ${name}`}
          value={is_active}
          disabled={!canEdit}
          onValueChange={(active) => void toggleActive(id, active)}
        />
      ),
    },
    {
      key: 'tools',
      head: t('common.delete'),
      tools: true,
      phone: 'tools',
      cell: (schedule) =>
        canDelete && (
          <IconButton icon={Trash2} label={t('recurringInvoices.delete')} onClick={() => void remove(schedule)} />
        ),
    },
  ]
  // Choosing the open row a second time sets the id to null and closes the sheet.
  return (
    <>
      <PageHeader title={t('recurringInvoices.title')} back={{ to: INVOICES, label: t('recurringInvoices.back') }} />
      <p className="k-soft pb-4">{t('recurringInvoices.text')}</p>
      <Table
        aria-label={t('recurringInvoices.title')}
        rows={found.data}
        from={found}
        columns={columns}
        onOpen={({ id }) => setOpenId(openId === id ? null : id)}
        current={openId ?? undefined}
        empty={
          <EmptyState
            icon={Repeat}
            title={t('recurringInvoices.none')}
            action={<ButtonLink to={INVOICES}>{t('recurringInvoices.chooseInvoice')}</ButtonLink>}
          >
            {t('recurringInvoices.noneNote')}
          </EmptyState>
        }
      />
      <RecurringHistory
        schedule={found.data?.find(({ id }) => id === openId) ?? null}
        onClose={() => setOpenId(null)}
      />
    </>
  )
}
