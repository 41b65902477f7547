/*
 * Gives the product form its titled sections and muted hints; `note` also takes false, so callers
 * can write `condition && 'text'` and get no badge otherwise.
 */
import type { ReactNode } from 'react'
import { Badge } from '@/core/ui'

export const Hint = ({ children }: { children: ReactNode }) => <p className="text-sm text-soft">{children}</p>

/** Fields that belong together, under a heading of their own. */
export const FormPart = ({ title, note, children }: { title: string; note?: string | false; children: ReactNode }) => (
  <section className="mt-3 grid grid-cols-1 gap-3">
    <h3 className="flex flex-wrap items-center gap-2 text-lg">
      {title}
      {note && <Badge>{note}</Badge>}
    </h3>
    {children}
  </section>
)
