import { Pencil, Plus, Trash2 } from 'lucide-react'
import { useState, type ReactNode } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  type Column,
  confirm,
  Drawer,
  DrawerContent,
  EmptyState,
  Pages,
  PageTools,
  type QueryLike,
  Table,
  useLast,
} from '@/core/ui'
import { REGISTER_PAGE_SIZE, type RegisterView } from './period'

type Opened<Record> = { record: Record | null; isForm: boolean }

/**
 * A register of the branch: its records in a period, what is known of one, and the form that adds or corrects one. The
 * rights of the module decide which of it is offered.
 */
export function Register<Record extends { id: string; total_count?: number }>({
  name,
  countKey,
  newLabel,
  empty,
  about,
  emptyText,
  view,
  from,
  columns,
  titleOf,
  details,
  newTitle,
  editTitle,
  form,
  onRemove,
  onAdd,
  actionsOf,
  unfinished,
  filters,
  tools,
  second,
  readOnly = false,
  children,
}: {
  name: string
  /** Says how many records there are in the period. */
  countKey?: TextKey
  newLabel: string
  empty: string
  /** What the register is for, said while it is empty. */
  about?: string
  /** What to do when there is nothing, unless it is to choose another period. */
  emptyText?: string
  /** Without it all records are there, and the table itself cuts them into pages. */
  view?: Pick<RegisterView, 'page' | 'setPage'> & Partial<RegisterView>
  from: QueryLike<Record[]>
  columns: Column<Record>[]
  titleOf: (record: Record) => ReactNode
  details: (record: Record) => ReactNode
  newTitle: string
  /** Over the form of a record that is there; its own name when not given. */
  editTitle?: string
  /** Of a new record when there is none. */
  form: (record: Record | null, onDone: () => void) => ReactNode
  onRemove: (record: Record) => Promise<boolean>
  /** Opens another form for a new record; false where nothing can be added yet. */
  onAdd?: (() => void) | false
  /** Buttons for what else one does with a record, whatever one's rights; `close` leaves its details. */
  actionsOf?: (record: Record, close: () => void) => ReactNode
  /** What the form is opened for while a record is not complete: "Zakończ chłodzenie". */
  unfinished?: (record: Record) => string | false
  /** Beside the period. */
  filters?: ReactNode
  tools?: ReactNode
  /** What is done nearly as often as adding; see PageTools. */
  second?: ReactNode
  /** Whatever one's rights. */
  readOnly?: boolean
  /** Between the tools and the records. */
  children?: ReactNode
}) {
  const { t, count } = useLanguage()
  const rights = useModulePermissions('haccp')
  const canCreate = rights.canCreate && !readOnly
  const canEdit = rights.canEdit && !readOnly
  const canDelete = rights.canDelete && !readOnly
  const [opened, open] = useState<Opened<Record> | null>(null)
  const shown = useLast(opened)
  const close = () => open(null)
  const total = from.data?.[0]?.total_count ?? 0

  const remove = async (record: Record) => {
    const isSure = await confirm({
      title: t('common.deleteConfirm'),
      text: t('common.deleteConfirmDescription'),
      action: t('common.delete'),
    })
    if (isSure && (await onRemove(record))) close()
  }
  const actions = (record: Record) => {
    const nextStep = unfinished?.(record)
    return (
      <ActionBar
        apart={
          canDelete && (
            <Button variant="plain" icon={Trash2} onClick={() => remove(record)}>
              {t('common.delete')}
            </Button>
          )
        }
      >
        {actionsOf?.(record, close)}
        {canEdit && (
          <Button
            variant={nextStep ? 'primary' : undefined}
            icon={nextStep ? undefined : Pencil}
            onClick={() => open({ record, isForm: true })}
          >
            {nextStep || t('common.edit')}
          </Button>
        )}
      </ActionBar>
    )
  }
  return (
    <>
      <PageTools
        period={view?.setPeriod && { value: view.period ?? null, clearable: true, onValueChange: view.setPeriod }}
        filters={filters}
        tools={tools}
        second={second}
        action={
          canCreate &&
          onAdd !== false && (
            <Button variant="primary" icon={Plus} onClick={onAdd ?? (() => open({ record: null, isForm: true }))}>
              {newLabel}
            </Button>
          )
        }
      />
      {children}
      {countKey && total > 0 && <p className="mt-3 mb-1 text-sm text-soft">{count(total, countKey)}</p>}
      <Table
        aria-label={name}
        rows={from.data}
        from={from}
        columns={columns}
        onOpen={(record) => open({ record, isForm: false })}
        pageSize={view ? undefined : REGISTER_PAGE_SIZE}
        empty={
          <EmptyState title={empty}>
            {about} {emptyText ?? t('haccp.emptyPeriod')}
          </EmptyState>
        }
      />
      {view && (
        <Pages from={from} page={view.page} pageSize={REGISTER_PAGE_SIZE} total={total} onPageChange={view.setPage} />
      )}
      <Drawer open={opened !== null} onOpenChange={close}>
        {shown && (
          <DrawerContent
            title={!shown.record ? newTitle : (shown.isForm && editTitle) || titleOf(shown.record)}
            foot={!shown.isForm && shown.record && (canEdit || canDelete || actionsOf) && actions(shown.record)}
          >
            {shown.isForm ? form(shown.record, close) : details(shown.record!)}
          </DrawerContent>
        )}
      </Drawer>
    </>
  )
}
