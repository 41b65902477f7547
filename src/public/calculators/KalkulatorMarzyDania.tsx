/*
 * Renders the public page that works out a dish's margin, followed by two chapters that explain
 * the terms. The form starts with sample values and with results computed from them during
 * rendering, by the same function that the browser script calls after each input. The figures are
 * therefore already there before the script has run. The script finds the form by its id and the
 * fields and outputs by their names, so these strings tie the markup to dishMargin.script.ts and
 * to the keys that computeDishMargin returns.
 */
import { Chapter } from '../frame/Chapter'
import { PageScript } from '../frame/files'
import { computeDishMargin, startingDish } from './dishMargin'
import { Choice, Entry, Result, Results } from './parts'
import { ToolPageLayout } from './ToolPageLayout'

/**
 * The id has to stay the one given to keepComputing, and the name of each Result has to equal a
 * key of the computed object. showResults passes over a key without a matching output, so a
 * renamed Result would keep its starting value and raise no error.
 */
function Calculator() {
  // Strings as a visitor would type them, with a decimal comma; they fill the fields and are
  // parsed like later input.
  const { cost, price, vat } = startingDish
  // For 8,50, 29,90 and 8% VAT: net 29.90 / 1.08 = 27,69 zł, margin 19,19 zł, marginShare 69,30%,
  // markup 225,71%, foodCost 30,70%. The chapter below quotes this example rounded, so its text
  // has to change along with startingDish.
  const { net, margin, marginShare, markup, foodCost } = computeDishMargin(cost, price, vat)
  return (
    <form id="marza" className="s-calculator" autoComplete="off">
      <PageScript file="calculators/dishMargin.script.ts" />
      <h2>Dane dania</h2>
      <Entry name="cost" label="Koszt surowca (zł)" value={cost} />
      <Entry name="price" label="Cena sprzedaży brutto (zł)" value={price} />
      <Choice
        name="vat"
        label="Stawka VAT"
        value={vat}
        options={[
          ['8', '8% (gastronomia)'],
          ['23', '23% (alkohol)'],
        ]}
      />
      <Results>
        <Result name="margin" label="Marża" value={margin} isMain />
        <Result name="marginShare" label="Marża %" value={marginShare} />
        <Result name="markup" label="Narzut %" value={markup} />
        <Result name="net" label="Cena netto" value={net} />
        <Result name="foodCost" label="Food cost" value={foodCost} />
      </Results>
    </form>
  )
}

/**
 * The canonical path equals the one under which pages.tsx lists this page, and the breadcrumbs are
 * built from it too, so a new address has to be entered in both places.
 */
export const KalkulatorMarzyDania = () => (
  <ToolPageLayout
    seoTitle="Kalkulator marży dania — marża, narzut, VAT 8/23% | Kelmora"
    seoDescription="Darmowy kalkulator marży dla gastronomii: koszt surowca + cena brutto + stawka VAT = marża zł i %, narzut, cena netto, food cost. Bez rejestracji."
    canonical="/kalkulator-marzy-dania"
    seoKeywords="kalkulator marży, marża dania, narzut gastronomia, marża a narzut, cena netto brutto VAT gastronomia, kalkulator marży restauracja"
    h1="Kalkulator marży dania"
    subtitle="Koszt surowca, cena sprzedaży i stawka VAT — od razu widzisz marżę, narzut i cenę netto."
    ctaTitle="Licz od danych, a nie z pamięci"
    ctaSubtitle="Kelmora pokazuje, ile sprzedałeś każdego dania i po ile kupiłeś składniki."
    relatedLinks={[
      {
        href: '/kalkulator-food-cost',
        label: 'Kalkulator food cost',
        description: 'Policz koszt dania ze składników.',
      },
      {
        href: '/blog/menu-engineering-psychologia-cen-restauracja',
        label: 'Menu engineering',
        description: 'Artykuł: jak ustawiać ceny, żeby zarabiać więcej.',
      },
      {
        href: '/blog/food-cost-restauracja-jak-liczyc',
        label: 'Food cost — przewodnik',
        description: 'Artykuł: jak liczyć koszt dania i go obniżyć.',
      },
      {
        href: '/program-dla-gastronomii',
        label: 'Program dla gastronomii',
        description: 'Kasa, magazyn, zespół i dokumenty w jednym miejscu.',
      },
    ]}
  >
    <Calculator />
    <Chapter
      title="Marża a narzut — czym się różnią?"
      text="Obie liczby opisują ten sam zysk, dlatego łatwo je pomylić."
    >
      <div className="s-tool__text">
        <p>
          <b>Marża %</b> = zysk ÷ cena netto × 100%. To część ceny, która jest zyskiem, więc nigdy nie przekroczy 100%.
        </p>
        <p>
          <b>Narzut %</b> = zysk ÷ koszt × 100%. Tyle dokładasz do kosztu. Może przekroczyć 100% i w gastronomii zwykle
          przekracza.
        </p>
        <p>Składniki za 8,50 zł, danie za 27,69 zł netto: zysk 19,19 zł, marża 69%, narzut 226%.</p>
      </div>
    </Chapter>
    <Chapter title="VAT w gastronomii: 8% czy 23%?" isPaper>
      <div className="s-tool__text">
        <p>
          Dania podajesz zwykle z VAT 8%, a alkohol i część napojów z 23%. Na jednym rachunku są często obie stawki,
          więc kasa musi je rozdzielić na paragonie. Stawkę dla konkretnego produktu potwierdź z księgowością.
        </p>
        <p>
          Marżę licz zawsze od ceny <em>netto</em>: VAT nie jest Twoim przychodem.
        </p>
      </div>
    </Chapter>
  </ToolPageLayout>
)
