/*
 * Draws the building blocks that the landing pages share: buttons, price figures and the chapters
 * made from a page's config. The components keep no state and turn their props straight into
 * markup. Chapter supplies the frame for the pains and the comparison, while Sections makes its
 * own. List entries are mostly keyed by their own text, so that text must be unique within a list.
 */
import { Check, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { Chapter } from '../frame/Chapter'
import { Ticks } from '../frame/Ticks'
import type { LandingComparison, LandingFeature, LandingPainPoint, LandingSection } from './config'

export const SignUp = ({ children }: { children: ReactNode }) => (
  <a className="k-btn k-btn--primary" href="/auth?tab=signup">
    {children}
  </a>
)

export const Contact = ({ children, href = '/kontakt' }: { children: ReactNode; href?: string }) => (
  <a className="k-btn k-btn--plain" href={href}>
    {children}
  </a>
)

/**
 * Takes pairs in the order that statsOf returns them, value first, but writes the label first,
 * because in a description list the term precedes its value. The label is the key, so two figures
 * may share a value but not a label.
 */
export const Stats = ({ figures }: { figures: readonly (readonly [value: string, label: string])[] }) => (
  <dl className="s-stats">
    {figures.map(([value, label]) => (
      <div key={label}>
        <dt>{label}</dt>
        <dd>{value}</dd>
      </div>
    ))}
  </dl>
)

export const Pains = ({ heading, points }: { heading: string; points: readonly LandingPainPoint[] }) => (
  <Chapter title={heading} text="Jeśli choć jedna brzmi znajomo — jesteś we właściwym miejscu.">
    <ul className="s-pains">
      {points.map(({ quote, description }) => (
        <li key={quote}>
          <h3>„{quote}”</h3>
          <p>{description}</p>
        </li>
      ))}
    </ul>
  </Chapter>
)

/**
 * An empty list yields false, which React draws as nothing, so no empty chapter is left on the
 * page. isPaper || undefined drops the attribute when the flag is false; passing false itself
 * would write data-paper="false", which a selector for the bare attribute still matches.
 */
export const Sections = ({ sections, isPaper }: { sections: readonly LandingSection[]; isPaper?: boolean }) =>
  sections.length > 0 && (
    <section className="s-chapter s-reading" data-paper={isPaper || undefined}>
      {sections.map(({ heading, paragraphs, bullets }) => (
        <article key={heading}>
          <h2>{heading}</h2>
          <div>
            {paragraphs.map((paragraph, index) => (
              <p key={index}>{paragraph}</p>
            ))}
            {bullets && <Ticks>{bullets}</Ticks>}
          </div>
        </article>
      ))}
    </section>
  )

/**
 * The icon is renamed to Icon because JSX treats a lower-case name as an HTML element. It is
 * hidden from screen readers, as the title beside it carries the meaning.
 */
export const Features = ({ features }: { features: readonly LandingFeature[] }) => (
  <ul className="s-features">
    {features.map(({ icon: Icon, title, description }) => (
      <li key={title}>
        <Icon aria-hidden />
        <h3>{title}</h3>
        <p>{description}</p>
      </li>
    ))}
  </ul>
)

/** Two columns, as before and after. */
export const Difference = ({ withoutLabel = 'Bez systemu', withLabel = 'Z Kelmorą', rows }: LandingComparison) => (
  <Chapter title="Zobacz różnicę">
    <table className="s-difference">
      <thead>
        <tr>
          <th scope="col">
            <X aria-hidden />
            {withoutLabel}
          </th>
          <th scope="col">
            <Check aria-hidden />
            {withLabel}
          </th>
        </tr>
      </thead>
      <tbody>
        {rows.map((row, index) => (
          <tr key={index}>
            <td>{row.without}</td>
            <td>{row.with}</td>
          </tr>
        ))}
      </tbody>
    </table>
  </Chapter>
)
