/*
 * Builds the page of frequently asked questions from the groups that questions.ts reads out of
 * Markdown. Each answer is turned into Prose before it goes to Questions. The page also holds the
 * empty places that the search script fills: what was found, and the message when nothing was.
 */
import { CircleQuestionMark } from 'lucide-react'
import { Invitation } from '../../frame/Invitation'
import { PublicFooter } from '../../frame/PublicFooter'
import { Questions } from '../../frame/Questions'
import { SEO } from '../../frame/SEO'
import { fromHome } from '../../frame/seo'
import { SiteHeader } from '../../frame/SiteHeader'
import { ContentStyles } from '../ContentStyles'
import { Prose } from '../prose/Prose'
import { Guide } from '../Guide'
import { questionGroups } from './questions'

const links = [
  ['Strona główna', '/'],
  ['Dokumentacja', '/dokumentacja'],
  ['Kontakt', '/kontakt'],
] as const

/**
 * The search names its list by id, so 'questions' has to stay the same in Guide and on the div.
 * The element with data-found stands outside that list; inside it, copies of found questions would
 * be hidden together with the list. The index gives each group its own name, such as questions-0,
 * and the group titles serve as keys, so they must differ.
 */
export const FAQ = () => (
  <>
    <SEO
      title="Najczęstsze pytania | Kelmora — program dla gastronomii"
      description="Odpowiedzi na pytania o Kelmorę: od czego zacząć, ile kosztuje, jaki sprzęt jest potrzebny i co dzieje się z danymi."
      canonical="/faq"
      breadcrumbs={fromHome('FAQ', '/faq')}
    />
    <ContentStyles />
    <SiteHeader links={links} />
    <main>
      <Guide
        icon={CircleQuestionMark}
        about="FAQ"
        title="Najczęstsze pytania"
        search={{ placeholder: 'Szukaj pytania...', list: 'questions' }}
      />
      <div id="questions" className="s-asked">
        {questionGroups.map(({ title, questions }, index) => (
          <section key={title}>
            <h2>{title}</h2>
            <Questions
              group={`questions-${index}`}
              questions={questions.map(({ question, answer }) => ({ question, answer: <Prose text={answer} /> }))}
            />
          </section>
        ))}
      </div>
      <div className="s-asked s-questions" data-found hidden />
      <div className="s-none" data-none hidden>
        <h3>Nie ma takiego pytania</h3>
        <p>
          Wpisz inne słowo albo poszukaj w <a href="/dokumentacja">dokumentacji</a>.
        </p>
      </div>
      <Invitation
        title="Nie ma tu Twojego pytania?"
        text="Napisz do nas. Odpowiemy na Twój adres e-mail."
        button="Skontaktuj się"
        href="/kontakt"
      />
    </main>
    <PublicFooter />
  </>
)
