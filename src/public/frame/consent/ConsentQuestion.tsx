/*
 * Writes the consent card into the page inside a template, which the browser keeps out of sight
 * and out of the tab order. `askForConsent` clones its content, sets the boxes from the kept
 * choice and puts the card first in the body. The two are tied by attributes alone: a button's
 * `data-consent` picks the answer there, and a box's `name` is the key it reads and writes.
 */
import texts from '@/core/consent/texts'

const { consent } = texts
/**
 * Each name is at once a key into the texts and the `name` of a checkbox, so it must also be a key
 * of `ConsentChoice`.
 */
const categories = ['functional', 'analytics', 'marketing'] as const

/** The question about cookies as a template: frame.script.ts shows it to those who were not asked yet. */
export const ConsentQuestion = () => (
  <template id="consent">
    <aside className="s-consent" aria-labelledby="consent-title" tabIndex={-1}>
      <h2 id="consent-title">{consent.title[0]}</h2>
      <p>{consent.text[0]}</p>
      {/* none of them green: refusing is as easy as allowing */}
      <div>
        <button type="button" className="k-btn" data-consent="none">
          {consent.refuse[0]}
        </button>
        <button type="button" className="k-btn" data-consent="all">
          {consent.acceptAll[0]}
        </button>
      </div>
      <details>
        <summary>{consent.showDetails[0]}</summary>
        <p>
          <b>
            {consent.necessary.label[0]} ({consent.alwaysOn[0].toLowerCase()})
          </b>
          <br />
          {consent.necessary.text[0]}
        </p>
        {categories.map((category) => (
          <label key={category}>
            <input type="checkbox" name={category} />
            <b>{consent[category].label[0]}</b>
            <span>{consent[category].text[0]}</span>
          </label>
        ))}
        <button type="button" className="k-btn" data-consent="chosen">
          {consent.saveChosen[0]}
        </button>
      </details>
      <p>
        <a href="/polityka-prywatnosci">{consent.privacyPolicy[0]}</a> <a href="/regulamin">{consent.terms[0]}</a>
      </p>
    </aside>
  </template>
)
