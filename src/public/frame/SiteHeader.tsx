import type { ReactNode } from 'react'
import { Logo } from './Logo'

type Link = readonly [label: string, address: string]

const usual: readonly Link[] = [
  ['Strona główna', '/'],
  ['Blog', '/blog'],
  ['Kontakt', '/kontakt'],
]

interface SiteHeaderProps {
  links?: readonly Link[]
  /** the address, among the links, of the page that this is */
  current?: string
  tagline?: string
  /** what stands before the way to sign up, such as `SignIn` */
  before?: ReactNode
  /** the words that lead to sign up, in a short form for phones, too */
  signUp?: string
  signUpShort?: string
  /** a button for those who have an account already, in place of the way to sign up */
  button?: ReactNode
}

export const SignIn = ({ children = 'Zaloguj się' }: { children?: ReactNode }) => (
  <a className="k-btn k-btn--plain s-top__in" href="/auth">
    {children}
  </a>
)

/** Where a phone has no room for the links: what visitors come for most. */
const Quick = ({ links, hasSignIn }: { links: readonly Link[]; hasSignIn: boolean }) => (
  <nav aria-label="Na skróty" className="s-top__quick">
    <a href={links.find(([label]) => label === 'Cennik')?.[1] ?? '/#cennik'}>Cennik</a>
    {hasSignIn && (
      <a href="/auth" aria-label="Zaloguj się">
        Zaloguj
      </a>
    )}
  </nav>
)

/** Its button stays grey: the one green action is that of the section in view. */
export const SiteHeader = ({
  links = usual,
  current,
  tagline,
  before,
  signUp = 'Wypróbuj za darmo',
  signUpShort = 'Wypróbuj',
  button,
}: SiteHeaderProps) => (
  <header className="s-top">
    <a className="s-top__home" href="/">
      <Logo />
      {tagline && <small>{tagline}</small>}
    </a>
    {links.length > 0 && (
      <nav aria-label="Strona">
        {links.map(([label, address]) => (
          <a key={address} href={address} aria-current={address === current ? 'page' : undefined}>
            {label}
          </a>
        ))}
      </nav>
    )}
    {links.length > 0 && <Quick links={links} hasSignIn={!button} />}
    {before}
    {button ?? (
      <a className="k-btn" href="/auth?tab=signup">
        <span data-long>{signUp}</span>
        <span data-short>{signUpShort}</span>
      </a>
    )}
  </header>
)
