/*
 * Draws a static till: a board with categories and tiles on one side, the cart on the other.
 * Categories, sets, products, cart lines and totals are read from the till world and only
 * formatted here. No state links the two sides, so pressing a tile does not change the cart.
 */
import { ChefHat, Minus, Plus, Receipt, Trash2 } from 'lucide-react'
import { Button, IconButton } from '@/core/ui/buttons/Button'
import { counted } from '@/core/ui/counted'
import { Dot } from '@/core/ui/messages/Dot'
import { Badge } from '@/core/ui/messages/Messages'
import { formatAmount, formatMoney } from '@/core/ui/numbers'
import { MockupShell } from '../MockupShell'
import { ChoiceBox, SearchBox } from '../parts'
import { cart, cartCount, cartTotal, categories, products, sets, station, SUP } from '../world/till'

/**
 * React leaves out an attribute whose value is undefined but writes one holding an empty string.
 * The active category therefore carries a bare data-pressed and the others have none, which lets a
 * style match on its presence. The same idiom marks the sets and the product that has run out.
 */
const Categories = () => (
  <div className="k-strip">
    {categories.map(({ name, color, active }) => (
      <button key={name} type="button" data-pressed={active ? '' : undefined}>
        <Dot colour={color} />
        {name}
      </button>
    ))}
  </div>
)

/** The tenth has run out. */
const Product = ({ name, index }: { name: string; index: number }) =>
  index === 9 ? (
    <button type="button" className="k-tile" data-disabled="">
      <b>
        <s>{name}</s>
      </b>
      <span>
        <em>Niedostępny</em>
        Kliknij aby przywrócić
      </span>
    </button>
  ) : (
    <button type="button" className="k-tile">
      <b>{name}</b>
      <i data-dish={index % 3} />
    </button>
  )

/**
 * Sets come first, but the index handed to Product counts products alone, so adding a set does not
 * move the one that has run out. That is index 9; with nine products or fewer, none is struck
 * through. The other tiles cycle through three data-dish values: index 4 gives 4 % 3 = 1.
 */
const Tiles = () => (
  <div className="k-shelf">
    <div className="k-tiles">
      {sets.map(({ name, category, steps, price }) => (
        <button key={name} type="button" className="k-tile" data-set="">
          <b>{name}</b>
          <span>
            Zestaw · {category} · {counted(steps, 'krok|kroki|kroków')}
            <strong>{formatMoney(price)}</strong>
          </span>
          <Plus aria-hidden />
        </button>
      ))}
      {products.map((name, index) => (
        <Product key={name} name={name} index={index} />
      ))}
    </div>
  </div>
)

/**
 * The props are taken from the cart's own element type, so a changed field there shows up here as
 * a type error. A line without a variant leaves out the small print. The plus and minus buttons
 * are drawn without handlers, so the quantity stays as the data has it.
 */
const Line = ({ name, variant, qty, price }: (typeof cart)[number]) => (
  <div className="k-line">
    <div className="k-line__head">
      <b>{name}</b>
      {variant && <small>{variant}</small>}
    </div>
    <span className="k-line__price">{formatAmount(price)}</span>
    <div className="k-line__tools">
      <div className="k-amount">
        <IconButton icon={Minus} label="Mniej" />
        <b>{qty}</b>
        <IconButton icon={Plus} label="Więcej" />
      </div>
    </div>
  </div>
)

/**
 * Lines are keyed by name, so a product may stand in the cart only once, even in two variants.
 * Count and total come ready from the till world and are not added up from the lines here.
 */
const Cart = () => (
  <section className="k-bill" aria-label="Koszyk">
    <header className="k-bill__head">
      <div>
        <h1>Koszyk</h1>
        <span className="k-soft">{cartCount} poz.</span>
      </div>
      <Button variant="plain" icon={Trash2}>
        Wyczyść
      </Button>
    </header>
    <div className="k-bill__body">
      <div className="k-round">
        {cart.map((line) => (
          <Line key={line.name} {...line} />
        ))}
      </div>
    </div>
    <footer className="k-bill__foot">
      <p className="k-extra">
        <span>SUP</span>
        <span>{formatAmount(SUP)}</span>
      </p>
      <p className="k-sum">
        <span>Razem</span>
        <span>
          {formatAmount(cartTotal)}
          <small> zł</small>
        </span>
      </p>
      <div className="k-bill__go">
        <Button variant="primary" icon={ChefHat}>
          Wyślij do kuchni
        </Button>
        <Button icon={Receipt}>Zapłać i zamknij rachunek</Button>
      </div>
    </footer>
  </section>
)

/**
 * The station supplies both the venue and the table, so the bar above the tiles names one place.
 */
export const PosMockup = () => (
  <MockupShell active="POS">
    <div className="k-till">
      <div className="k-board">
        <div className="k-board__bar">
          <SearchBox>Szukaj produktu…</SearchBox>
          <ChoiceBox>
            {station.venue} — {station.name}
          </ChoiceBox>
          <Badge icon={Receipt}>Stolik {station.table}</Badge>
        </div>
        <Categories />
        <Tiles />
      </div>
      <Cart />
    </div>
  </MockupShell>
)
