/*
 * Two closing screens without state: the thanks after a private answer, in the guest's language,
 * and a notice in fixed Polish for a form that cannot be opened.
 */
import type { DefaultTexts } from './layouts/defaultTexts'

/**
 * An output element is a live region, so screen readers can announce the thanks.
 */
export const Thanks = ({ texts }: { texts: DefaultTexts }) => (
  <output className="k-end">
    <span aria-hidden>🙏</span>
    <div>
      <h1>{texts.ui_thanks_title}</h1>
      <p>{texts.ui_thanks_body}</p>
    </div>
    <i aria-hidden>
      <svg viewBox="0 0 24 24">
        <path d="M20 6 9 17l-5-5" />
      </svg>
    </i>
  </output>
)

export const Unavailable = () => (
  <main className="k-end k-end--alone">
    <svg viewBox="0 0 24 24" aria-hidden>
      <path d="m11 6 1.5-1.5a5 5 0 0 1 8.4 3.5 5 5 0 0 1-1.4 3.5L18 13M13 18l-1.5 1.5a5 5 0 0 1-8.4-3.5 5 5 0 0 1 1.4-3.5L6 11M17 20v2M2 7h2M20 17h2M7 2v2" />
    </svg>
    <div>
      <h1>Link niedostępny</h1>
      <p>Ten formularz jest nieaktywny lub nieprawidłowy.</p>
    </div>
  </main>
)
