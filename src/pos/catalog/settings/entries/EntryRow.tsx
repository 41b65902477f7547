/*
 * Draws one entry of a settings list, with a switch for its state and buttons for editing and
 * deleting. The switch writes to the backend by itself through `useSwitchEntry`, while editing and
 * deleting are left to the parent's callbacks.
 */
import { type LucideIcon, Pencil, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { cx, Dot, IconButton, Switch } from '@/core/ui'
import { type Entries, useSwitchEntry } from './useEntryChanges'

/** A named setting of which there are several: its state is changed at once, the rest by a form. */
export function EntryRow({
  entries,
  entry: { id, name, is_active },
  icon: Icon,
  colour,
  badges,
  note,
  figure,
  onEdit,
  onDelete,
}: {
  /**
   * Names the table to write to and the lists to read again afterwards.
   */
  entries: Entries
  entry: { id: string; name: string; is_active: boolean }
  icon?: LucideIcon
  /** by which people tell it apart */
  colour?: string
  /** Stand behind the name. */
  badges?: ReactNode
  note?: ReactNode
  /** An amount, before the controls. */
  figure?: ReactNode
  onEdit: () => void
  /**
   * Without it the row has no delete button.
   */
  onDelete?: () => unknown
}) {
  const { t } = useLanguage()
  const change = useSwitchEntry(entries, id)
  // While the change runs, the switch shows the state asked for. The mutation stays pending until
  // the refresh it awaits is over, and then the entry's own value counts again; after a failure
  // that is the old state.
  const isActive = change.isPending ? change.variables : is_active
  // A row that cannot be deleted gets an empty space as wide as the button, so the switches and
  // pencils of all rows stay in line.
  return (
    <li className="flex flex-wrap items-center gap-x-3 border-b border-line py-1.5">
      <div
        className={cx(
          'flex min-w-0 flex-1 items-center gap-3',
          figure ? 'basis-52' : 'basis-28',
          !isActive && 'opacity-60',
        )}
      >
        {Icon && <Icon aria-hidden className="flex-none" />}
        {colour && <Dot colour={colour} />}
        <div className="min-w-0 flex-1 wrap-anywhere">
          <span className="font-semibold">{name}</span> {badges}
          {note && <div className="text-sm text-soft">{note}</div>}
        </div>
        {figure && <div className="text-right">{figure}</div>}
      </div>
      <div className="ml-auto flex items-center">
        <Switch
          className="mr-2"
          aria-label={t('posConfig.entries.activeOne', { name })}
          value={isActive}
          onValueChange={(on) => change.mutate(on)}
        />
        <IconButton icon={Pencil} label={t('posConfig.page.editOne', { name })} onClick={onEdit} />
        {onDelete ? (
          <IconButton icon={Trash2} label={t('posConfig.page.deleteOne', { name })} onClick={() => void onDelete()} />
        ) : (
          <span className="w-control" />
        )}
      </div>
    </li>
  )
}
