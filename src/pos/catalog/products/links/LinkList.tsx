import { Plus, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button, IconButton, type QueryLike } from '@/core/ui'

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
  total?: ReactNode
}) {
  if (!from.data && !from.error) return <output className="text-sm text-soft">Ładowanie...</output>
  const links = from.data ?? []
  return (
    <div className="grid gap-1">
      {/* what opens in place has its name already */}
      <h3 className="text-sm in-[.k-more]:sr-only">{title}</h3>
      {links.length > 0 && (
        <ul className="divide-y divide-line border-b border-line">
          {links.map((link) => (
            <li key={link.id} className="py-1">
              {children(link)}
            </li>
          ))}
        </ul>
      )}
      <div className="flex items-center justify-between gap-2 pt-1">
        {links.length > 0 ? (
          <p className="text-sm font-semibold">{total}</p>
        ) : (
          <p className="text-sm text-soft">{none}</p>
        )}
        <Button icon={Plus} disabled={isComplete} onClick={onAdd}>
          Dodaj
        </Button>
      </div>
    </div>
  )
}

export const LinkRow = ({ name, onRemove, children }: { name: string; onRemove: () => void; children?: ReactNode }) => (
  <div className="flex items-center gap-2">
    <span className="min-w-0 flex-1 break-words">{name}</span>
    {children}
    <IconButton icon={Trash2} label={`Usuń: ${name}`} onClick={onRemove} />
  </div>
)
