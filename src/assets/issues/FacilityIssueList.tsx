import { MessageSquare, Pencil, Plus, Store, Trash } from 'lucide-react'
import { useState } from 'react'
import { formatDayAndClock } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Badge,
  Button,
  type Column,
  confirm,
  DropdownMenuItem,
  DropdownMenuSeparator,
  EmptyState,
  notify,
  Pages,
  PageTools,
  SearchInput,
  Select,
  Table,
} from '@/core/ui'
import { PAGE_SIZE } from '../lists/useAssetList'
import { NotesDrawer } from '../notes/NotesDrawer'
import { notesOf } from '../notes/notes'
import { FacilityIssueDialog, type OpenedIssue } from './FacilityIssueDialog'
import {
  FACILITY_ISSUE_CATEGORIES,
  FACILITY_ISSUE_PRIORITIES,
  FACILITY_ISSUE_STATUSES,
  type FacilityIssue,
  isOpen,
  type Priority,
  type Status,
  stepsFrom,
} from './issue'
import { addNote, changeIssue, deleteIssue, deleteNote, useFacilityIssues, useRenewIssues } from './useFacilityIssues'

const tones: Partial<Record<Priority, 'wait' | 'wrong'>> = { high: 'wait', critical: 'wrong' }

/** What is wrong with the premises: what is open first, the most urgent on top. */
export function FacilityIssueList() {
  const { t } = useLanguage()
  const { found, filters, change, branches } = useFacilityIssues()
  const { canEdit, canDelete } = useModulePermissions('equipment')
  const userId = useSignedIn().user?.id
  const renew = useRenewIssues()
  const [opened, open] = useState<OpenedIssue | null>(null)
  const [notedId, openNotes] = useState<string | null>(null)
  const issues = found.data
  const noted = issues?.find(({ issue_id }) => issue_id === notedId)
  const isNarrowed = Object.entries(filters).some(([name, value]) => name !== 'page' && value)
  const isFirst = issues?.length === 0 && !isNarrowed
  // who reported something may put it right
  const mayChange = ({ reported_by }: FacilityIssue) => canEdit || reported_by === userId

  const write = async (writing: Promise<unknown>, done: string) => {
    try {
      await writing
      notify.success(t(done))
    } catch (error) {
      notify.error(`${t('facilityIssues.errorSaving')}: ${failureText(error)}`)
    }
    await renew()
  }
  const move = (issue: FacilityIssue, status: Status) =>
    write(changeIssue(issue.issue_id, { status }), 'facilityIssues.statusChanged')
  const remove = async (issue: FacilityIssue) => {
    const question = {
      title: t('facilityIssues.deleteConfirmTitle'),
      text: `${issue.title}. ${t('facilityIssues.deleteConfirmDescription')}`,
      action: t('facilityIssues.delete'),
    }
    if (await confirm(question)) await write(deleteIssue(issue.issue_id), 'facilityIssues.issueDeleted')
  }

  const report = (
    <Button variant="primary" icon={Plus} onClick={() => open({ issue: null, mayChange: true })}>
      {t('facilityIssues.addIssue')}
    </Button>
  )
  const filter = (name: 'status' | 'category' | 'priority', all: string, words: Record<string, string>) => (
    <Select<string | null>
      key={name}
      aria-label={t(`facilityIssues.${name}`)}
      options={[
        { value: null, label: t(all) },
        ...Object.entries(words).map(([value, text]) => ({ value, label: t(text) })),
      ]}
      value={filters[name]}
      onValueChange={(value) => change({ [name]: value })}
    />
  )
  const columns: Column<FacilityIssue>[] = [
    {
      key: 'title',
      head: t('facilityIssues.issueTitle'),
      phone: 'title',
      className: 'lg:max-w-72',
      cell: ({ title }) => <b>{title}</b>,
      second: ({ category }) => {
        const words = FACILITY_ISSUE_CATEGORIES[category]
        return words ? t(words) : category
      },
    },
    {
      key: 'priority',
      head: t('facilityIssues.priority'),
      phone: 'state',
      cell: ({ priority, status }) => {
        const tone = isOpen(status) ? tones[priority] : undefined
        const word = t(FACILITY_ISSUE_PRIORITIES[priority])
        return tone ? (
          <Badge tone={tone} icon={null}>
            {word}
          </Badge>
        ) : (
          <span className="k-soft">{word}</span>
        )
      },
    },
    {
      key: 'status',
      head: t('facilityIssues.status'),
      phone: 'meta',
      cell: ({ status }) => t(FACILITY_ISSUE_STATUSES[status]),
    },
    {
      key: 'branch',
      head: t('facilityIssues.branch'),
      wide: true,
      className: 'lg:max-w-40 lg:truncate',
      cell: ({ branch_name }) => branch_name,
    },
    {
      key: 'reported',
      head: t('facilityIssues.reported'),
      phone: 'meta',
      className: 'whitespace-nowrap',
      cell: ({ reported_at }) => formatDayAndClock(reported_at),
      second: ({ reported_by_name }) => reported_by_name,
    },
    {
      key: 'cost',
      head: t('facilityIssues.cost'),
      money: true,
      cell: ({ actual_cost, estimated_cost }) => actual_cost ?? estimated_cost,
    },
    {
      key: 'tools',
      head: t('facilityIssues.actions'),
      tools: true,
      phone: 'tools',
      className: 'text-right whitespace-nowrap',
      cell: (issue) => {
        const [next, ...others] = mayChange(issue) ? stepsFrom[issue.status] : []
        const notes = notesOf(issue.notes_history).length
        return (
          <div className="flex items-center justify-end">
            {notes > 0 && (
              <Button
                variant="plain"
                className="px-2 text-soft"
                icon={MessageSquare}
                title={`${t('facilityIssues.notes')} (${notes})`}
                onClick={() => openNotes(issue.issue_id)}
              >
                {notes}
              </Button>
            )}
            {next && isOpen(issue.status) && (
              <Button variant="plain" className="px-2 text-herb max-lg:hidden" onClick={() => move(issue, next[0])}>
                {t(next[1])}
              </Button>
            )}
            <ActionMenu>
              {mayChange(issue) && (
                <DropdownMenuItem icon={Pencil} onClick={() => open({ issue, mayChange: true })}>
                  {t('common.edit')}
                </DropdownMenuItem>
              )}
              <DropdownMenuItem icon={MessageSquare} onClick={() => openNotes(issue.issue_id)}>
                {t('facilityIssues.notes')}
              </DropdownMenuItem>
              {next && <DropdownMenuSeparator />}
              {(next ? [next, ...others] : []).map(([status, words]) => (
                <DropdownMenuItem key={status} onClick={() => void move(issue, status)}>
                  {t(words)}
                </DropdownMenuItem>
              ))}
              {canDelete && (
                <>
                  <DropdownMenuSeparator />
                  <DropdownMenuItem icon={Trash} danger onClick={() => void remove(issue)}>
                    {t('common.delete')}
                  </DropdownMenuItem>
                </>
              )}
            </ActionMenu>
          </div>
        )
      },
    },
  ]
  return (
    <>
      <PageTools
        search={
          <SearchInput
            aria-label={t('facilityIssues.search')}
            placeholder={t('facilityIssues.search')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => change({ search })}
          />
        }
        branch={{
          branches,
          value: filters.branch,
          any: t('equipment.allBranches'),
          onValueChange: (branch) => change({ branch }),
        }}
        filters={[
          filter('status', 'facilityIssues.allStatuses', FACILITY_ISSUE_STATUSES),
          filter('category', 'facilityIssues.allCategories', FACILITY_ISSUE_CATEGORIES),
          filter('priority', 'facilityIssues.allPriorities', FACILITY_ISSUE_PRIORITIES),
        ]}
        action={!isFirst && report}
      />
      <Table
        aria-label={t('facilityIssues.title')}
        rows={issues}
        from={found}
        columns={columns}
        rowKey={({ issue_id }) => issue_id}
        onOpen={(issue) => open({ issue, mayChange: mayChange(issue) })}
        empty={
          <EmptyState icon={Store} title={t('facilityIssues.noIssues')} action={isFirst && report}>
            {t(isNarrowed ? 'equipment.noneFits' : 'facilityIssues.noIssuesDescription')}
          </EmptyState>
        }
      />
      <Pages
        page={filters.page}
        pageSize={PAGE_SIZE}
        total={issues?.[0]?.total_count ?? 0}
        onPageChange={(page) => change({ page })}
      />
      <FacilityIssueDialog opened={opened} onClose={() => open(null)} />
      <NotesDrawer
        about={noted?.title ?? null}
        notes={notesOf(noted?.notes_history)}
        open={noted !== undefined}
        onClose={() => openNotes(null)}
        onAdd={async (id, text) => {
          await addNote(notedId!, id, text)
          await renew()
        }}
        onDelete={async (id) => {
          await deleteNote(notedId!, id)
          await renew()
        }}
      />
    </>
  )
}
