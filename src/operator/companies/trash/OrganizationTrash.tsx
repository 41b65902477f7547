/*
 * Shows the operator the deleted companies, with buttons to restore one or erase it at once. One
 * trash query feeds both the table and useErasing, which watches successive lists to notice when
 * an erased company has gone. The erase button in a row sends nothing: it only sets the chosen
 * company, which opens EraseNow, and the request starts from there.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { shortDay, toPolishDay, writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Button, type Column, EmptyState, PageHeader, Table } from '@/core/ui'
import { OperatorOnly } from '../../OperatorOnly'
import { useCompanyActions } from '../useCompany'
import { EraseNow } from './EraseNow'
import { FEW_DAYS, isBeingErased, type TrashedCompany, useErasing, useTrash } from './useTrash'

/** Companies that were deleted and can still come back. */
export default function OrganizationTrash() {
  const { t } = useLanguage()
  return (
    <>
      <PageHeader title={t('operator.trash.title')} back={{ to: '/dashboard/admin', label: t('operator.title') }} />
      <OperatorOnly refusal={t('operator.trash.noAccess')}>
        <p className="k-soft mb-4">{t('operator.trash.description')}</p>
        <Trash />
      </OperatorOnly>
    </>
  )
}

/**
 * The trash query and the other hooks live here and not in the page, so they run only once
 * OperatorOnly renders this child.
 */
function Trash() {
  const { t, locale, count } = useLanguage()
  const found = useTrash()
  const erase = useErasing(found.data)
  const { restore } = useCompanyActions()
  // One flag serves the whole table: while one restore runs, the restore button of every row is
  // disabled.
  const [restoring, setRestoring] = useState(false)
  // Its id is also the dialog's key, so choosing another company mounts a fresh EraseNow with an
  // empty phrase.
  const [chosen, setChosen] = useState<TrashedCompany | null>(null)
  const takeBack = async (id: string) => {
    setRestoring(true)
    // After a success, restore resolves only when the lists have been reread, so the buttons stay
    // disabled until then. It tells the user the outcome itself, which is why its answer is
    // ignored here.
    await restore(id).finally(() => setRestoring(false))
  }
  const columns: Column<TrashedCompany>[] = [
    {
      key: 'name',
      head: t('operator.trash.organization'),
      phone: 'title',
      cell: ({ name }) => <b>{name}</b>,
      // A missing reason leaves a falsy entry, which the filter drops so that no stray comma is
      // joined.
      second: ({ member_count, branch_count, deletion_reason }) =>
        [
          count(member_count, 'operator.trash.people'),
          count(branch_count, 'operator.trash.branches'),
          deletion_reason && `„${deletion_reason}”`,
        ]
          .filter(Boolean)
          .join(', '),
    },
    {
      key: 'left',
      head: t('operator.trash.left'),
      phone: 'state',
      // The passed moment is tested first, so such a company shows no day count. Otherwise 6 days
      // left gets the warning tone and 7 does not.
      cell: (company) =>
        isBeingErased(company) ? (
          <Badge tone="wrong">{t('operator.trash.erasing')}</Badge>
        ) : (
          <Badge tone={company.days_remaining < FEW_DAYS ? 'wrong' : undefined}>
            {count(company.days_remaining, 'operator.trash.days')}
          </Badge>
        ),
    },
    {
      key: 'until',
      head: t('operator.trash.vanishes'),
      phone: 'meta',
      cell: ({ deletion_scheduled_at }) => shortDay(toPolishDay(deletion_scheduled_at)),
    },
    {
      key: 'deleted',
      head: t('operator.trash.deleted'),
      wide: true,
      cell: ({ deleted_at }) => writeMoment(deleted_at, locale, { brief: true }),
      second: ({ deleted_by_email }) => deleted_by_email || '—',
    },
    {
      key: 'actions',
      head: t('operator.members.actions'),
      tools: true,
      // Once the scheduled moment has passed, the row offers neither restoring nor erasing.
      cell: (company) =>
        !isBeingErased(company) && (
          <span className="inline-flex">
            <Button variant="plain" disabled={restoring} onClick={() => void takeBack(company.id)}>
              {t('operator.trash.restore')}
            </Button>
            <Button variant="plain" className="text-red" onClick={() => setChosen(company)}>
              {t('operator.trash.eraseNow')}
            </Button>
          </span>
        ),
    },
  ]
  return (
    <>
      <Table
        aria-label={t('operator.trash.title')}
        rows={found.data}
        from={found}
        columns={columns}
        empty={<EmptyState icon={Trash2} title={t('operator.trash.empty')} />}
      />
      <EraseNow key={chosen?.id} company={chosen} onErase={erase} onClose={() => setChosen(null)} />
    </>
  )
}
