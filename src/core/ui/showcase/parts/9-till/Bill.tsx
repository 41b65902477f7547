import { Minus, Plus, Trash } from 'lucide-react'
import { Button, IconButton } from '../../..'

export const about =
  'The paper beside the tiles: rounds already sent are quiet, the new one is large, the sum stands under the ink line.'

const Line = ({ amount, name, price }: { amount: number; name: string; price: string }) => (
  <div className="k-line">
    <b>{amount}</b>
    <span>{name}</span>
    <span>{price}</span>
  </div>
)

export const Whole = () => (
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
        <Line amount={2} name="Lemoniada malinowa" price="32,00" />
        <Line amount={1} name="Deska przystawek" price="49,00" />
      </section>
      <section className="k-round k-round--new">
        <h2>
          Runda 2 <span>niewysłana</span>
        </h2>
        <Line amount={1} name="Tiramisu" price="24,00" />
        <div className="k-round__tools">
          <IconButton variant="quiet" icon={Minus} label="Mniej" />
          <IconButton variant="quiet" icon={Plus} label="Więcej" />
          <Button className="flex-1">Dodatki</Button>
          <IconButton variant="quiet" icon={Trash} label="Usuń" />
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
