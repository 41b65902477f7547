/*
 * A bill built from class names around a few kit controls. Rounds already sent are drawn by `Sent`
 * and cannot be changed; the new round has one line that opens to its tools and keeps its count in
 * state. Amounts are fixed text: stepping the count changes the number before the name, not the
 * price or the sum.
 */
import { Check, GripVertical, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { Button, IconButton, Stepper, TextInput } from '../../..'

export const about =
  'The paper beside the tiles: rounds already sent are quiet, the new one is large, the sum stands under the ink line.'

/**
 * Prints `price` as it comes and does not multiply it, so it has to be the amount of the whole
 * line. A count of 2 puts '2×' before the name; without a count nothing stands there.
 */
const Sent = ({ count, name, price }: { count?: number; name: string; price: string }) => (
  <div className="k-line" data-kept="">
    <div className="k-line__head">
      <b>
        {count && <i>{count}× </i>}
        {name}
      </b>
      <b className="k-line__price">{price}</b>
      <small>
        <Check aria-hidden />W kuchni
      </small>
    </div>
  </div>
)

/**
 * The fixed sum fits the starting count of 1: 32,00 + 49,00 + 24,00 for the dishes and 1,00 for
 * the deposit make 106,00.
 */
export function Whole() {
  // The stepper has a `min` of 1, and the multiplier is shown from 2 upwards, so a single dish has
  // only its name.
  const [count, setCount] = useState(1)
  // One flag drives `aria-expanded`, `data-open` and whether the tools are mounted. For
  // `data-open`, undefined leaves the attribute out, while an empty string keeps it present.
  const [isOpen, setOpen] = useState(true)
  return (
    <div className="k-bill w-100 bg-sheet [--spacing-control:3.5rem]">
      <header className="k-bill__head">
        <div>
          <h3 className="text-2xl">Stolik 12</h3>
          <p className="k-soft">4 osoby · od 19:42</p>
        </div>
      </header>
      <div className="k-bill__body">
        <section className="k-round">
          <h2>
            Runda 1 <span>wydana 19:52</span>
          </h2>
          <Sent count={2} name="Lemoniada malinowa" price="32,00" />
          <Sent name="Deska przystawek" price="49,00" />
        </section>
        <section className="k-round k-round--new">
          <h2>
            Runda 2 <span data-tone="wait">niewysłana</span>
          </h2>
          <div className="k-line" data-open={isOpen ? '' : undefined}>
            <button type="button" className="k-line__head" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
              <b>
                {count > 1 && <i>{count}× </i>}
                Tiramisu
              </b>
              <b className="k-line__price">24,00</b>
            </button>
            {isOpen && (
              <div className="k-line__tools">
                <Stepper of="Tiramisu" value={count} min={1} onValueChange={setCount} />
                <IconButton icon={GripVertical} label="Przesuń" />
                <IconButton icon={Trash2} label="Usuń" />
                <TextInput placeholder="Notatka dla kuchni" aria-label="Notatka dla kuchni" />
              </div>
            )}
          </div>
        </section>
      </div>
      <footer className="k-bill__foot">
        <div className="k-extra">
          <span>Kaucja, 2 butelki</span>
          <span>1,00</span>
        </div>
        <div className="k-sum">
          <span>Do zapłaty</span>
          <span>
            106,00<small> zł</small>
          </span>
        </div>
        <div className="k-bill__go">
          <Button>Wyślij do kuchni</Button>
          <Button variant="primary">Zapłać</Button>
        </div>
      </footer>
    </div>
  )
}
