/*
 * Shows the facts of the chosen table beside the plan, with buttons to edit and delete it. It
 * stores nothing: the table and its place come from the editor, and the buttons call back to it.
 * Deleting is confirmed here, so the editor's own remove does not ask again.
 */
import { Pencil, Trash2 } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Facts } from '@/core/ui'
import type { Table } from '../tables/useTables'
import type { Place } from './moving'

/** What is known of the chosen table, and the ways to change it. */
export function TableProperties({
  table,
  place,
  isMoved,
  onEdit,
  onDelete,
}: {
  table: Table | null
  /**
   * Comes apart from the table because it may be a move that is not saved yet, while position_x
   * and position_y of the table are the stored ones.
   */
  place: Place | null
  isMoved: boolean
  onEdit: () => void
  onDelete: () => Promise<unknown>
}) {
  const { t } = useLanguage()
  // Past this point both are known to be set, which the code below relies on.
  if (!table || !place)
    return (
      <aside className="k-props" aria-label={t('floor.editor.properties')}>
        <p className="k-soft">{t('floor.editor.choose')}</p>
      </aside>
    )
  // Waits for the answer, and calls onDelete after a yes.
  const remove = async () => {
    const isSure = await confirm({
      title: `${t('floor.tables.deleteTitle')} ${table.table_number}?`,
      text: t('floor.tables.deleteText'),
      action: t('floor.tables.delete'),
    })
    if (isSure) await onDelete()
  }
  // An element and not a text, so that the mark for an unsaved move can stand in the label.
  const position = (
    <>
      {t('floor.editor.position')} {isMoved && <small className="text-amber">{t('floor.editor.changed')}</small>}
    </>
  )
  return (
    <aside className="k-props" aria-label={t('floor.editor.properties')}>
      <p className="k-soft">{t('floor.editor.properties')}</p>
      <h2>{`${t('floor.table')} ${table.table_number}`}</h2>
      <Facts
        facts={[
          table.name !== null && [t('floor.editor.name'), table.name],
          [t('floor.editor.seats'), table.seats],
          [t('floor.tables.shape'), t(`floor.shapes.${table.shape}`)],
          [position, `${place.x}, ${place.y}`],
          [t('floor.editor.size'), `${table.width} × ${table.height}`],
        ]}
      />
      <p className="mt-4 flex gap-2">
        <Button icon={Pencil} onClick={onEdit}>
          {t('common.edit')}
        </Button>
        <Button variant="plain" icon={Trash2} onClick={remove}>
          {t('common.delete')}
        </Button>
      </p>
    </aside>
  )
}
