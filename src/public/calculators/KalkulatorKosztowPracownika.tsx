/*
 * Draws the employee cost calculator and the page around it. The starting wage, contract and hours
 * go through computeEmployeeCost once, and the same three values fill the fields, so the first
 * results agree with what the form shows. Nothing here reacts to typing: the form names a page
 * script of its own, and this code only sets out the named fields and results.
 */
import { Chapter } from '../frame/Chapter'
import { PageScript } from '../frame/files'
import { computeEmployeeCost, startingEmployee } from './employeeCost'
import { Choice, Entry, Result, Results } from './parts'
import { ToolPageLayout } from './ToolPageLayout'

function Calculator() {
  // One source for both the reckoning and the fields; a number written straight into a field would
  // no longer match the results below it.
  const { wage, contract, hours } = startingEmployee
  // At the rate stated under the form, 5000 zł gross means 1024 zł of contributions and 6024 zł
  // for the month.
  const { month, contributions, year, hour } = computeEmployeeCost(wage, contract, hours)
  // The 20,48% in the note is plain text, not read from the reckoning, so a new rate has to be
  // changed in both places. The first word of each contract option is the value, the second what
  // the visitor reads.
  return (
    <form id="pracownik" className="s-calculator" autoComplete="off">
      <PageScript file="calculators/employeeCost.script.ts" />
      <h2>Dane pracownika</h2>
      <Choice
        name="contract"
        label="Umowa"
        value={contract}
        options={[
          ['employment', 'O pracę'],
          ['mandate', 'Zlecenie z pełnym ZUS'],
        ]}
      />
      <Entry name="wage" label="Wynagrodzenie brutto (zł / miesiąc)" value={wage} />
      <Entry name="hours" label="Godziny w miesiącu" value={hours} />
      <Results>
        <Result name="month" label="Koszt miesiąca" value={month} isMain />
        <Result name="contributions" label="Składki pracodawcy" value={contributions} />
        <Result name="hour" label="Koszt godziny" value={hour} />
        <Result name="year" label="Koszt roku" value={year} />
      </Results>
      <p>To szacunek. Zakłada składki pracodawcy w wysokości 20,48% wynagrodzenia brutto, bez PPK, zwolnień i ulg.</p>
    </form>
  )
}

/**
 * The chapter names costs the form does not ask about, such as leave, cover and medical checks. It
 * and the note under the form tell the visitor that the result is an estimate, so they need to
 * stay true when the reckoning takes in more.
 */
export const KalkulatorKosztowPracownika = () => (
  <ToolPageLayout
    seoTitle="Kalkulator kosztów pracownika — ile kosztuje etat | Kelmora"
    seoDescription="Darmowy kalkulator kosztu pracownika w gastronomii: wpisz wynagrodzenie brutto, zobaczysz składki, koszt miesiąca i jednej godziny. Bez rejestracji."
    canonical="/kalkulator-kosztow-pracownika"
    seoKeywords="kalkulator kosztów pracownika, koszt pracodawcy, składki ZUS pracodawcy, ile kosztuje pracownik, koszt godziny pracy gastronomia"
    h1="Kalkulator kosztów pracownika"
    subtitle="Wpisz wynagrodzenie brutto — od razu widzisz, ile osoba kosztuje naprawdę, także za godzinę."
    ctaTitle="Godziny policzą się z odbić"
    ctaSubtitle="Kelmora łączy grafik z wejściami i wyjściami i mnoży godziny przez stawki."
    relatedLinks={[
      {
        href: '/grafik-pracy-w-restauracji',
        label: 'Grafik pracy w restauracji',
        description: 'Kto, kiedy i za ile, zanim miesiąc się zacznie.',
      },
      {
        href: '/ewidencja-czasu-pracy-nfc',
        label: 'Ewidencja czasu pracy NFC',
        description: 'Wejścia i wyjścia bez kartki.',
      },
      {
        href: '/blog/jak-zatrudnic-i-zatrzymac-pracownika-gastronomia',
        label: 'Jak zatrudnić i zatrzymać pracownika',
        description: 'Artykuł: od ogłoszenia do drugiego miesiąca.',
      },
      {
        href: '/kalkulator-food-cost',
        label: 'Kalkulator food cost',
        description: 'Policz koszt dania ze składników.',
      },
    ]}
  >
    <Calculator />
    <Chapter title="Co wchodzi w koszt pracownika?">
      <div className="s-tool__text">
        <p>
          Pracownik widzi kwotę netto, umowa mówi o brutto, a Ty płacisz brutto i składki pracodawcy. Do tego dochodzą
          urlop, zastępstwa, badania i strój, których kalkulator nie zna.
        </p>
        <p>
          Składka wypadkowa zależy od firmy, a zlecenia studentów mają inne zasady. Dokładny koszt poda Ci księgowość.
        </p>
      </div>
    </Chapter>
  </ToolPageLayout>
)
