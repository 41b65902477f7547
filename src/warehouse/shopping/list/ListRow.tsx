/*
 * Draws the content of one item row, as fields for people who may fill the list and as plain text
 * for others. A wide row also has the comment, the time of the last change and a menu, while a
 * narrow one leaves these to whatever `onOpen` shows. The amount and the comment each hold their
 * own unsaved text through `useEntry` and save when focus leaves them. Moving on with Enter
 * therefore saves too, because it takes the focus away.
 */
import { Pencil, Trash2 } from 'lucide-react'
import type { KeyboardEvent } from 'react'
import { formatClock, formatDayAndClock, getPolishToday, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ActionMenu, cx, DropdownMenuItem, NumberInput, TextInput } from '@/core/ui'
import type { ListItem } from './sections'
import { useEntry } from './useEntry'
import type { ListWrites } from './useListWrites'

/** Enter goes on to the next amount, down the whole list. */
function goOn(event: KeyboardEvent<HTMLInputElement>): void {
  if (event.key !== 'Enter') return
  // Looked up afresh at each press and in document order, so Enter crosses from one category into
  // the next and keeps up with rows added or moved.
  const all = [...document.querySelectorAll<HTMLInputElement>('[data-amount]')]
  const next = all[all.indexOf(event.currentTarget) + 1]
  // Focusing the next field blurs this one, which starts its save. The last field has no next one
  // and is blurred directly, or Enter there would save nothing.
  if (next) next.focus()
  else event.currentTarget.blur()
}

function Amount({ item, isMissing, writes }: { item: ListItem; isMissing: boolean; writes: ListWrites }) {
  const { t } = useLanguage()
  // `hasFailed` is taken out because the rest is spread onto the input. Null means no amount yet,
  // while 0 is a real answer: it counts as filled and gets the quiet look. If 3 is saved, typing 5
  // and leaving writes 5; typing 3 again writes nothing.
  const { hasFailed, ...entry } = useEntry(item.quantity, (quantity) => writes.changeListItem(item, { quantity }))
  return (
    <NumberInput
      {...entry}
      data-amount=""
      className={cx('shopping-amount', entry.value !== null && !hasFailed && 'shopping-quiet')}
      aria-label={`${t('shoppingLists.quantity')}: ${item.name}`}
      aria-invalid={hasFailed || (isMissing && entry.value === null)}
      enterKeyHint="next"
      onKeyDown={goOn}
    />
  )
}

function Comment({ item, writes }: { item: ListItem; writes: ListWrites }) {
  const { t } = useLanguage()
  // The field works with text, so a null comment is shown as ''. On the way back blanks are
  // trimmed, and a comment of spaces alone is stored as null.
  const { hasFailed, ...entry } = useEntry(item.comment ?? '', (text) =>
    writes.changeListItem(item, { comment: text.trim() || null }),
  )
  return (
    <TextInput
      {...entry}
      className="shopping-comment shopping-quiet"
      aria-label={`${t('shoppingLists.comment')}: ${item.name}`}
      aria-invalid={hasFailed}
      placeholder={t('shoppingLists.addComment')}
      autoComplete="off"
      onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
    />
  )
}

const useLastChange = () => {
  const { t } = useLanguage()
  // A null instant gives a dash. A change made on the current Polish day reads "today" and the
  // clock time; any other day gets its date as well.
  return (instant: string | null) => {
    if (!instant) return '—'
    if (toPolishDay(instant) !== getPolishToday()) return formatDayAndClock(instant)
    return `${t('common.today').toLowerCase()}, ${formatClock(instant)}`
  }
}

/** What is to be bought, how much of it, and a word about it. On a phone a press on the name opens the rest. */
export function ListRow({
  item,
  isMissing,
  isWide,
  canFill,
  canManage,
  writes,
  onOpen,
}: {
  item: ListItem
  isMissing: boolean
  isWide: boolean
  canFill: boolean
  canManage: boolean
  writes: ListWrites
  /**
   * Called by a press on the name in a narrow row that can be filled, and by the rename entry of
   * the menu in a wide one.
   */
  onOpen: () => void
}) {
  const { t } = useLanguage()
  const lastChange = useLastChange()
  // Shared by the plain and the pressable name. The comment is added here only in narrow rows,
  // since wide ones have a column for it.
  const name = (
    <>
      <b className="line-clamp-2 font-semibold">{item.name}</b>
      {!isWide && item.comment && <small className="k-soft block truncate">{item.comment}</small>}
    </>
  )
  return (
    <>
      {isWide || !canFill ? (
        <div className="shopping-name">{name}</div>
      ) : (
        <button type="button" className="shopping-name self-stretch text-left" onClick={onOpen}>
          {name}
        </button>
      )}
      {canFill ? (
        <Amount item={item} isMissing={isMissing} writes={writes} />
      ) : (
        <b className="shopping-amount px-3 text-right">{item.quantity ?? '—'}</b>
      )}
      {isWide && (
        <>
          {canFill ? <Comment item={item} writes={writes} /> : <span className="shopping-comment">{item.comment}</span>}
          <span className="shopping-when">{lastChange(item.updated_at)}</span>
          {canManage && (
            <ActionMenu label={`${t('shoppingLists.actions')}: ${item.name}`}>
              <DropdownMenuItem icon={Pencil} onClick={onOpen}>
                {t('shoppingLists.rename')}
              </DropdownMenuItem>
              <DropdownMenuItem icon={Trash2} danger onClick={() => void writes.deleteListItem(item.id)}>
                {t('shoppingLists.deleteProduct')}
              </DropdownMenuItem>
            </ActionMenu>
          )}
        </>
      )}
    </>
  )
}
