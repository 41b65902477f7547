import type { ComponentProps } from 'react'
import { Section } from '@/core/ui'

/** Some fields of a long form, under their own heading. */
export const FormSection = ({ children, ...section }: ComponentProps<typeof Section>) => (
  <Section {...section}>
    <div className="grid gap-5">{children}</div>
  </Section>
)
