/*
 * Draws the food cost calculator and the page around it. The first figures come from
 * computeFoodCost with the starting dish, so the form is filled in and reckoned as soon as it is
 * drawn. The components hold no state and no handlers: the fields are uncontrolled, and the form
 * names its own page script. Row serves both the starting ingredients and the blank one in the
 * template, so the two have the same markup.
 */
import { Plus, Trash2 } from 'lucide-react'
import { Chapter } from '../frame/Chapter'
import { Ticks } from '../frame/Ticks'
import { PageScript } from '../frame/files'
import { computeFoodCost, type FoodCostIngredient, startingIngredients, startingPrice } from './foodCost'
import { Entry, Result, Results } from './parts'
import { ToolPageLayout } from './ToolPageLayout'

/**
 * Heads for the four cells and the cost of a Row, in the same order; a column added here needs its
 * place there too. The row of heads is hidden from screen readers, because each cell carries its
 * own label.
 */
const columns = [
  'Składnik',
  'Ilość w daniu (g/ml/szt)',
  'Opakowanie (g/ml/szt)',
  'Cena opakowania (zł)',
  'Koszt',
] as const

/**
 * Empty strings rather than zeros, so that the placeholders show in a new row.
 */
const empty: FoodCostIngredient = { name: '', amount: '', packSize: '', packPrice: '' }

/**
 * Values stay text as typed, such as 38,00 with a comma; nothing here turns them into numbers.
 */
interface CellProps {
  /**
   * Being a key of the ingredient, it ties each input to the property it fills. It also picks the
   * keyboard: name gets the usual one, the other three the decimal one.
   */
  name: keyof FoodCostIngredient
  label: string
  value: string
  placeholder: string
}

/** Its label shows on phones, where no column has a head. */
const Cell = ({ name, label, value, placeholder }: CellProps) => (
  <label>
    <span>{label}</span>
    <input
      name={name}
      defaultValue={value}
      placeholder={placeholder}
      inputMode={name === 'name' ? undefined : 'decimal'}
    />
  </label>
)

/**
 * Without props it is the blank row of the template, with a cost of 0,00 zł. The delete button is
 * of type button, since a plain one inside a form would submit it.
 */
const Row = ({ row = empty, cost = '0,00 zł' }: { row?: FoodCostIngredient; cost?: string }) => (
  <li>
    <Cell name="name" label="Składnik" value={row.name} placeholder="np. Kotlet wołowy" />
    <Cell name="amount" label="Ilość w daniu" value={row.amount} placeholder="150" />
    <Cell name="packSize" label="Opakowanie" value={row.packSize} placeholder="1000" />
    <Cell name="packPrice" label="Cena (zł)" value={row.packPrice} placeholder="38,00" />
    <output>{cost}</output>
    <button type="button" className="k-btn k-btn--plain k-btn--icon" aria-label="Usuń składnik">
      <Trash2 aria-hidden />
    </button>
  </li>
)

/**
 * The browser neither shows nor submits what is in the template element, so the blank row does not
 * count as a fifth ingredient or the like until it is copied out.
 */
function Calculator() {
  // The costs in rows are matched to the ingredients by index, so both must keep the same order
  // and length. The index also serves as key, which holds because the starting list is not
  // reordered here.
  const { rows, cost, percent, band, margin } = computeFoodCost(startingIngredients, startingPrice)
  return (
    <form id="food-cost" className="s-calculator" data-wide autoComplete="off">
      <PageScript file="calculators/foodCost.script.ts" />
      <h2>Składniki dania</h2>
      <p className="s-dish" aria-hidden>
        {columns.map((column) => (
          <span key={column}>{column}</span>
        ))}
      </p>
      <ol className="s-dish">
        {startingIngredients.map((row, index) => (
          <Row key={index} row={row} cost={rows[index]} />
        ))}
      </ol>
      <template>
        <Row />
      </template>
      <button type="button" name="add" className="k-btn">
        <Plus aria-hidden />
        Dodaj składnik
      </button>
      <Entry name="price" label="Cena sprzedaży dania (brutto, zł)" value={startingPrice} />
      <Results>
        <Result name="percent" label="Food cost" value={percent} band={band} isMain />
        <Result name="cost" label="Koszt surowca" value={cost} />
        <Result name="margin" label="Marża brutto" value={margin} />
      </Results>
      <p>Food cost i marża są liczone od ceny netto, przy VAT 8%.</p>
    </form>
  )
}

/**
 * The thresholds in the chapter are plain text, apart from the band that computeFoodCost returns,
 * so a change to one has to be carried to the other by hand. By the formula on the page, a dish
 * sold for 54 zł with 8% VAT is 50 zł net; ingredients for 15 zł then give 30%, within the usual
 * 28–35%. The employee cost page links to this canonical path, so the two must change together.
 */
export const KalkulatorFoodCost = () => (
  <ToolPageLayout
    seoTitle="Kalkulator food cost — policz koszt dania online | Kelmora"
    seoDescription="Darmowy kalkulator food cost: wpisz składniki i cenę sprzedaży, otrzymasz food cost % i marżę dania. Bez rejestracji."
    canonical="/kalkulator-food-cost"
    seoKeywords="kalkulator food cost, food cost online, jak obliczyć food cost, koszt dania kalkulator, food cost wzór, marża dania"
    h1="Kalkulator food cost"
    subtitle="Wpisz składniki dania i cenę sprzedaży — od razu zobaczysz food cost % i marżę. Za darmo, bez rejestracji."
    ctaTitle="Zobacz, co podrożało, zanim zje marżę"
    ctaSubtitle="Kelmora pamięta cenę każdej dostawy, a w raporcie dnia pokazuje food cost lokalu."
    relatedLinks={[
      {
        href: '/blog/food-cost-restauracja-jak-liczyc',
        label: 'Food cost — jak liczyć i obniżyć',
        description: 'Artykuł: teoretyczny i faktyczny koszt dania, i jak go obniżyć.',
      },
      {
        href: '/kalkulator-marzy-dania',
        label: 'Kalkulator marży dania',
        description: 'Marża, narzut i cena netto z VAT 8% / 23%.',
      },
      {
        href: '/magazyn-dla-gastronomii',
        label: 'Magazyn dla gastronomii',
        description: 'Stany, dostawy, historia cen i inwentaryzacja telefonem.',
      },
      {
        href: '/blog/menu-engineering-psychologia-cen-restauracja',
        label: 'Menu engineering',
        description: 'Artykuł: jak ustawiać ceny, żeby zarabiać więcej.',
      },
    ]}
  >
    <Calculator />
    <Chapter title="Jak interpretować wynik?" text="Food cost to część ceny dania, którą wydajesz na składniki.">
      <Ticks>
        {[
          <span key="good">
            <b>Poniżej 28%</b> — dużo zostaje. Zwykle tak jest przy pizzy, kawie i deserach.
          </span>,
          <span key="usual">
            <b>28–35%</b> — typowy wynik dania z sali. Sprawdzaj go po każdej zmianie cen u dostawcy.
          </span>,
          <span key="high">
            <b>Powyżej 35%</b> — przyjrzyj się temu daniu: podnieś cenę, zmień recepturę albo porozmawiaj z dostawcą.
            Przy rybach i owocach morza bywa tak z natury.
          </span>,
        ]}
      </Ticks>
      <p className="s-tool__note">Te progi to punkt odniesienia, nie norma. Ważniejsze, czy wynik rośnie u Ciebie.</p>
    </Chapter>
    <Chapter title="Wzór na food cost" isPaper>
      <div className="s-tool__text">
        <p>
          <b>Food cost % = (koszt surowców ÷ cena sprzedaży netto) × 100%</b>
        </p>
        <p>
          Kilogram kotleta kosztuje 38 zł, a w daniu jest 150 g: 38 × (150 ÷ 1000) = 5,70 zł. Dodaj tak policzone
          składniki i podziel sumę przez cenę dania bez VAT.
        </p>
        <p>
          To jest koszt <em>teoretyczny</em>. Faktyczny jest wyższy, bo część towaru się psuje, spada na podłogę albo
          trafia na talerz w większej porcji. Więcej w{' '}
          <a href="/blog/food-cost-restauracja-jak-liczyc">przewodniku po food cost</a>.
        </p>
      </div>
    </Chapter>
  </ToolPageLayout>
)
