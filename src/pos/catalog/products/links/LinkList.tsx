/*
 * Draws the common frame of the link editors: a heading with an add button, then either a text for
 * no links or the rows and an optional total. The editor passes its query and a function that
 * turns each link into a row, for which LinkRow gives the usual layout.
 */
import { Plus, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { Badge, Button, IconButton, type QueryLike } from '@/core/ui'

/** What hangs on a product, a variant or an add-on: a line for each link, and a button for another one. */
export function LinkList<Link extends { id: string }>({
  title,
  none,
  from,
  isComplete,
  onAdd,
  children,
  total,
}: {
  title: string
  none: string
  from: QueryLike<Link[]>
  /** nothing is left to add */
  isComplete: boolean
  onAdd: () => void
  children: (link: Link) => ReactNode
  /**
   * Shown below the rows only, so an empty list has no total.
   */
  total?: ReactNode
}) {
  // The loading text gives way to the first data or an error. During a later refetch the data is
  // still there, so the rows stay mounted and a quantity being typed in one of them is not lost.
  if (!from.data && !from.error) return <output className="text-sm text-soft">Ładowanie...</output>
  const links = from.data ?? []
  return (
    <div className="grid grid-cols-1 gap-1">
      <div className="flex items-center justify-between gap-2">
        <h4>{title}</h4>
        <Button icon={Plus} disabled={isComplete} onClick={onAdd}>
          Dodaj
        </Button>
      </div>
      {links.length === 0 ? (
        <p className="text-sm text-soft">{none}</p>
      ) : (
        <>
          <ul className="divide-y divide-line border-y border-line">
            {links.map((link) => (
              <li key={link.id} className="py-1">
                {children(link)}
              </li>
            ))}
          </ul>
          {total && <Badge className="mt-1 justify-self-end">{total}</Badge>}
        </>
      )}
    </div>
  )
}

export const LinkRow = ({
  name,
  warning,
  onRemove,
  children,
}: {
  name: string
  /**
   * May be false, so a caller can write a condition followed by && and the text.
   */
  warning?: ReactNode
  onRemove: () => void
  children?: ReactNode
}) => (
  <div className="flex flex-wrap items-center gap-x-2">
    <span className="min-w-28 flex-1 break-words">
      {name}
      {warning && <small className="block text-red">{warning}</small>}
    </span>
    <div className="ml-auto flex items-center gap-2">
      {children}
      <IconButton icon={Trash2} label={`Usuń: ${name}`} onClick={onRemove} />
    </div>
  </div>
)
