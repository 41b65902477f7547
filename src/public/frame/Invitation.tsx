import type { ReactNode } from 'react'

interface InvitationProps {
  title: string
  text?: ReactNode
  button?: string
  href?: string
}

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
