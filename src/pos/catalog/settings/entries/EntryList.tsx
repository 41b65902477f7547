import { Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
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
  const { t } = useLanguage()
  return (
    <>
      <Loaded from={from} skeleton={<output className="text-soft">{t('common.loading')}</output>}>
        {(listed) => (listed.length ? <ul>{listed.map(children)}</ul> : none)}
      </Loaded>
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.close')}</Button>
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
