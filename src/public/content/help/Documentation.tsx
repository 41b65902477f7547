/*
 * Builds the start page of the help centre: every category with links to its articles, and a
 * search over them. The categories and their order come from DOC_CATEGORIES, the articles from
 * articlesIn. The search script works on this markup through ids and data attributes, so these are
 * part of how the page functions and not mere decoration.
 */
import { BookOpen, CircleQuestionMark } from 'lucide-react'
import { Invitation } from '../../frame/Invitation'
import { PublicFooter } from '../../frame/PublicFooter'
import { SEO } from '../../frame/SEO'
import { fromHome } from '../../frame/seo'
import { SiteHeader } from '../../frame/SiteHeader'
import { ContentStyles } from '../ContentStyles'
import { Guide } from '../Guide'
import { articlesIn } from './articles'
import { SignInButton } from './SignInButton'
import { DOC_CATEGORIES } from './categories'

const links = [
  ['Strona główna', '/'],
  ['Kontakt', '/kontakt'],
  ['FAQ', '/faq'],
] as const

/**
 * Each link's item is an entry of the search, with data-in as the group printed under a result.
 * Only the first article of a category also carries data-title, so the category's name counts as a
 * title for that one alone: for Grafik it is set on "Przegląd modułu" and on none of the other
 * seven.
 */
const Categories = () => (
  <ul id="modules" className="s-modules">
    {DOC_CATEGORIES.map((category) => {
      // The whole object is kept beside its parts because articlesIn compares categories by
      // identity; a copy with the same id would find no articles.
      const { id, title, icon: Icon } = category
      const articles = articlesIn(category)
      return (
        <li key={id}>
          <h3>
            <Icon aria-hidden />
            {title}
          </h3>
          <ul>
            {articles.map((article, index) => (
              <li key={article.slug} data-in={title} data-title={index === 0 ? title : undefined}>
                <a href={`/dokumentacja/${article.slug}`}>{article.title}</a>
              </li>
            ))}
          </ul>
        </li>
      )
    })}
  </ul>
)

/**
 * 'modules' must equal the id of the list in Categories, and 'help' the key under which the search
 * script finds its loader. The ol for results stays outside that list, which is hidden during a
 * search.
 */
export const Documentation = () => (
  <>
    <SEO
      title="Dokumentacja systemu | Kelmora — program dla gastronomii"
      description="Instrukcje Kelmory krok po kroku: kasa (POS), grafik i czas pracy, raporty dzienne, faktury i KSeF, kontrahenci, magazyn."
      canonical="/dokumentacja"
      keywords="dokumentacja kelmora, instrukcja systemu POS, poradnik program dla gastronomii"
      breadcrumbs={fromHome('Dokumentacja', '/dokumentacja')}
    />
    <ContentStyles />
    <SiteHeader links={links} button={<SignInButton />} />
    <main>
      <Guide
        icon={BookOpen}
        about="Dokumentacja"
        title="Centrum pomocy Kelmora"
        text="Znajdź czynność, a potem idź po kolei. Nazwy przycisków są takie jak na ekranie."
        search={{ placeholder: 'Szukaj w dokumentacji...', list: 'modules', texts: 'help' }}
      />
      <section className="s-chapter">
        <header>
          <h2>Dokumentacja modułów</h2>
        </header>
        <Categories />
        <ol className="s-found" data-found hidden />
        <div className="s-none" data-none hidden>
          <CircleQuestionMark aria-hidden />
          <h3>Nie znaleziono wyników</h3>
          <p>Spróbuj użyć innych słów kluczowych</p>
        </div>
      </section>
      <Invitation
        title="Nie znalazłeś odpowiedzi?"
        text={
          <>
            Opisz, co chcesz zrobić. Odpowiemy na Twój adres e-mail. <a href="/faq">Zobacz FAQ</a>
          </>
        }
        button="Skontaktuj się"
        href="/kontakt"
      />
    </main>
    <PublicFooter />
  </>
)
