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

export const Ticks = ({ children }: { children: readonly ReactNode[] }) => (
  <ul className="s-ticks">
    {children.map((text, index) => (
      <li key={index}>{text}</li>
    ))}
  </ul>
)

/** The end of a page: one sentence, one button, on the cloth. */
export const Invitation = ({
  title,
  text,
  button = 'Wypróbuj za darmo',
  href = '/auth?tab=signup',
}: InvitationProps) => (
  <section className="s-cloth s-invite">
    <div>
      <h2>{title}</h2>
      {text && <p>{text}</p>}
    </div>
    <a className="k-btn" href={href}>
      {button}
    </a>
  </section>
)

interface InvitationProps {
  title: string
  text?: ReactNode
  button?: string
  href?: string
}
