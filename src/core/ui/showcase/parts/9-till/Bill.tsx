import { Check, GripVertical, Trash } from 'lucide-react'
import { useState } from 'react'
import { Button, IconButton, Stepper, TextInput } from '../../..'

export const about =
  'The paper beside the tiles: rounds already sent are quiet, the new one is large, the sum stands under the ink line.'

const Sent = ({ name, price }: { name: string; price: string }) => (
  <div className="k-line" data-kept="">
    <Check aria-hidden />
    <b>{name}</b>
    <span className="k-line__price">{price}</span>
  </div>
)

export function Whole() {
  const [count, setCount] = useState(1)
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
          <Sent name="2× Lemoniada malinowa" price="32,00" />
          <Sent name="Deska przystawek" price="49,00" />
        </section>
        <section className="k-round k-round--new">
          <h2>
            Runda 2 <span data-tone="wait">niewysłana</span>
          </h2>
          <div className="k-line">
            <span className="k-line__handle">
              <IconButton icon={GripVertical} label="Przesuń" />
            </span>
            <b>Tiramisu</b>
            <span className="k-line__price">24,00</span>
            <span>Standard</span>
            <Stepper of="Tiramisu" value={count} min={1} onValueChange={setCount} />
            <div className="k-line__tools">
              <TextInput placeholder="Notatka dla kuchni" aria-label="Notatka dla kuchni" />
              <IconButton icon={Trash} label="Usuń" />
            </div>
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
