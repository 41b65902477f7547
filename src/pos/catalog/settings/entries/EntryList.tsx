import { Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button, DialogClose, DialogFooter, Loaded, type QueryLike } from '@/core/ui'

/** The entries that a dialog is about, and the way to another one. */
export function EntryList<Entry>({
  from,
  none,
  add,
  onAdd,
  children,
}: {
  from: QueryLike<Entry[]>
  /** Shown instead of an empty list. */
  none: ReactNode
  /** "Dodaj metodę płatności"; without it, `none` offers the way to begin. */
  add?: string
  onAdd: () => void
  children: (entry: Entry) => ReactNode
}) {
  return (
    <>
      <Loaded from={from} skeleton={<output className="text-soft">Ładowanie...</output>}>
        {(listed) => (listed.length ? <ul>{listed.map(children)}</ul> : none)}
      </Loaded>
      <DialogFooter>
        <DialogClose>
          <Button>Zamknij</Button>
        </DialogClose>
        {add && (
          <Button variant="primary" icon={Plus} disabled={!from.data} onClick={onAdd}>
            {add}
          </Button>
        )}
      </DialogFooter>
    </>
  )
}
