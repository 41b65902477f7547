import type { ReactNode } from 'react'

interface ChapterProps {
  title: string
  /** leads here from other pages, as in `/#cennik` */
  id?: string
  /** what it is about, small above the title */
  about?: string
  /** below the title */
  text?: ReactNode
  /** on the darker ground; paper and sheet take turns */
  isPaper?: boolean
  children?: ReactNode
}

/** A section of a page: what it is about, one large sentence, then the matter. */
export const Chapter = ({ title, id, about, text, isPaper, children }: ChapterProps) => (
  <section id={id} className="s-chapter" data-paper={isPaper || undefined}>
    <header>
      {about && <p>{about}</p>}
      <h2>{title}</h2>
      {text && <p>{text}</p>}
    </header>
    {children}
  </section>
)
