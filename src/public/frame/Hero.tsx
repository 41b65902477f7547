import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Ticks } from './Ticks'
import { PageStyles } from './files'

interface HeroProps {
  about: string
  icon: LucideIcon
  title: string
  /** goes on with the title, in green */
  highlight?: string
  text: ReactNode
  ticks: readonly ReactNode[]
  /** the buttons */
  children: ReactNode
}

/** The first thing that a visitor reads: one large sentence, and where to go from it. */
export const Hero = ({ about, icon: Icon, title, highlight, text, ticks, children }: HeroProps) => (
  <section className="s-hero">
    <PageStyles file="frame/hero.css" />
    <p>
      <Icon aria-hidden />
      {about}
    </p>
    <h1>
      {title}
      {highlight && (
        <>
          {' '}
          <em>{highlight}</em>
        </>
      )}
    </h1>
    <div>
      <p>{text}</p>
    </div>
    <p className="s-hero__go">{children}</p>
    <Ticks>{ticks}</Ticks>
  </section>
)
