/*
 * Shows the facility issues page by page with search and filters, and opens one drawer for an
 * issue and another for its notes. The rows and the filters come from useFacilityIssues, and the
 * controls write back through its change function. The drawers hang on local state: opened holds a
 * whole issue with the right to change it, notedId just an id that is looked up in the current
 * rows.
 */
import { Plus, Store } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'
import { type TextKey, useLanguage } from '@/core/texts'
import { Button, type Column, EmptyState, Pages, PageTools, SearchInput, Select, Table, useLast } from '@/core/ui'
import { PAGE_SIZE } from '../lists/useAssetList'
import { NotesDrawer } from '../notes/NotesDrawer'
import { notesOf } from '../notes/notes'
import { columnsIn } from './columns'
import { FacilityIssueDialog, type OpenedIssue } from './FacilityIssueDialog'
import {
  FACILITY_ISSUE_CATEGORIES,
  FACILITY_ISSUE_PRIORITIES,
  FACILITY_ISSUE_STATUSES,
  type FacilityIssue,
} from './issue'
import { IssueActions } from './IssueActions'
import { addNote, deleteNote, useFacilityIssues, useRenewIssues } from './useFacilityIssues'

/** What is wrong with the premises: what is open first, the most urgent on top. */
export function FacilityIssueList() {
  const { t } = useLanguage()
  const { found, filters, change, branches } = useFacilityIssues()
  const { canEdit } = useModulePermissions('equipment')
  const userId = useSignedIn().user?.id
  const renew = useRenewIssues()
  const [opened, open] = useState<OpenedIssue | null>(null)
  // Only the id is kept, so after a renewal the drawer shows the notes of the newly fetched row
  // and not of an old copy.
  const [notedId, openNotes] = useState<string | null>(null)
  const issues = found.data
  // When the drawer closes the search finds nothing, and the last issue found keeps the title and
  // the notes in place.
  const noted = useLast(issues?.find(({ issue_id }) => issue_id === notedId) ?? null)
  // The page is left out because turning pages narrows nothing. Any other filter with a value
  // counts, the search and the branch included.
  const isNarrowed = Object.entries(filters).some(([name, value]) => name !== 'page' && value)
  // An empty result without filters. It is false while loading, since undefined is not 0. It moves
  // the add button from the tools above into the empty table, so the button is not shown twice.
  const isFirst = issues?.length === 0 && !isNarrowed
  // who reported something may put it right
  const mayChange = ({ reported_by }: FacilityIssue) => canEdit || reported_by === userId

  const report = (
    <Button variant="primary" icon={Plus} onClick={() => open({ issue: null, mayChange: true })}>
      {t('facilityIssues.addIssue')}
    </Button>
  )
  // The name is used three times: to build the label, to read the current value and to say which
  // filter changes. The entry with null stands for no restriction, and isNarrowed does not count
  // it.
  const filter = (name: 'status' | 'category' | 'priority', all: TextKey, words: Record<string, TextKey>) => (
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
  // The last column is added here because its buttons set the state of this component.
  const columns: Column<FacilityIssue>[] = [
    ...columnsIn(t),
    {
      key: 'tools',
      head: t('facilityIssues.actions'),
      tools: true,
      phone: 'tools',
      className: 'text-right whitespace-nowrap',
      // Editing passes mayChange as true without asking again, since IssueActions shows that entry
      // only to those who may change the issue.
      cell: (issue) => (
        <IssueActions
          issue={issue}
          mayChange={mayChange(issue)}
          onEdit={() => open({ issue, mayChange: true })}
          onNotes={() => openNotes(issue.issue_id)}
        />
      ),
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
        from={found}
        page={filters.page}
        pageSize={PAGE_SIZE}
        total={issues?.[0]?.total_count ?? 0}
        onPageChange={(page) => change({ page })}
      />
      <FacilityIssueDialog opened={opened} onClose={() => open(null)} />
      <NotesDrawer
        about={noted?.title ?? null}
        notes={notesOf(noted?.notes_history)}
        open={notedId !== null}
        onClose={() => openNotes(null)}
        mayDelete={({ created_by }) => canEdit || created_by === userId}
        onAdd={async (id, text) => {
          // The drawer is open only while notedId is set, hence the assertion. If the write fails,
          // the renewal is skipped and the error goes on to NotesDrawer; otherwise the promise
          // ends once the renewal has.
          await addNote(notedId!, id, text)
          await renew()
        }}
        onDelete={async (id) => {
          // The renewal has to wait for the deletion, or the fetched rows could still contain the
          // note.
          await deleteNote(notedId!, id)
          await renew()
        }}
      />
    </>
  )
}
