import type { ReactNode } from 'react'
import { Section } from '@/core/ui'

/** Some fields of a long form, under their own heading. */
export const FormSection = ({
  title,
  note,
  tools,
  children,
}: {
  title: string
  note?: string
  tools?: ReactNode
  children: ReactNode
}) => (
  <Section title={title} tools={tools}>
    {note && <p className="k-help pb-3">{note}</p>}
    <div className="grid gap-5">{children}</div>
  </Section>
)
