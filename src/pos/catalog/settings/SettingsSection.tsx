import type { ReactNode } from 'react'
import { Section } from '@/core/ui'

/** One subject of the configuration: what it is about, and below it what one sets. */
export const SettingsSection = ({
  title,
  description,
  children,
}: {
  title: ReactNode
  description?: ReactNode
  children: ReactNode
}) => (
  <Section beside title={title} note={description} className="[&>div>*+:not(.k-rules)]:mt-4">
    {children}
  </Section>
)
