import { type ReactNode, useId } from 'react'

/** One subject of the configuration: what it is about on the left, what one sets on the right. */
export function SettingsSection({
  title,
  description,
  children,
}: {
  title: ReactNode
  description?: ReactNode
  children: ReactNode
}) {
  const id = useId()
  return (
    <section
      aria-labelledby={id}
      className="grid max-w-[58.5rem] gap-x-10 gap-y-3 border-line py-7 not-first-of-type:border-t first-of-type:pt-3 lg:grid-cols-[16rem_minmax(0,40rem)]"
    >
      <header className="grid content-start gap-1">
        <h2 id={id}>{title}</h2>
        {description && <p className="text-sm text-soft">{description}</p>}
      </header>
      <div className="grid min-w-0 content-start gap-4">{children}</div>
    </section>
  )
}
