/*
 * Draws the end of one evening as two fixed pictures: a fiscal receipt and a cashier's settlement.
 * The receipt is an array of ready lines that Evening prints in order, while the settlement goes
 * as label and value pairs to Account. Every amount is text and nothing is added up here, so the
 * sums have to be kept right by hand. The receipt's 206 zł and table 12 also appear in Path, which
 * tells the same evening.
 */
import { Pizza } from '../frame/Pizza'
import { Account } from './Piece'

// 40 characters in a line, as fiscal printers write
const receipt = [
  '            PIEC NA LIPOWEJ',
  '     ul. Lipowa 14, 00-316 Warszawa',
  '             NIP 5252248481',
  '2027-01-22                         20:50',
  '            PARAGON FISKALNY',
  'Deska przystawek        1 x 49,00 49,00B',
  'Margherita              1 x 34,00 34,00B',
  'Diavola                 1 x 43,00 43,00B',
  'Capricciosa             1 x 42,00 42,00B',
  'Bianca z ziemniakiem    1 x 38,00 38,00B',
  '----------------------------------------',
  'Sprzedaż opodatkowana B           206,00',
  'PTU B 8%                           15,26',
  'SUMA PLN                          206,00',
  'Karta                             206,00',
  'Nr wydruku 186                   #Kasa 1',
]
/**
 * Positions in receipt, counted from 0: the venue's name, the document's title and the total. A
 * line added or removed above one of them shifts the bold type, so these numbers must move with
 * it. The amounts must agree too: 49 + 34 + 43 + 42 + 38 = 206, and the 8 % tax held in that gross
 * sum is 206 × 8 / 108 = 15,26. In the settlement, 500,00 + 1 842,50 − 800,00 − 142,00 gives the
 * expected 1 400,50, equal to the counted cash, hence the difference of 0,00.
 */
const bold = new Set([0, 4, 13])

/** What one evening leaves behind: the receipt comes out of the page above, the settlement lies beside it. */
export const Evening = () => (
  <section className="s-cloth s-gain">
    <Pizza kind="margherita" />
    <header>
      <p>Dlaczego warto?</p>
      <h2>Co Ci to da?</h2>
      <p>Wieczór, po którym kasa się zgadza.</p>
      <p>Brakujące 142 zł to serwetki i kubki, za które Jakub zapłacił z kasy. Dopisujesz wypłatę i różnicy nie ma.</p>
    </header>
    <figure className="s-slip">
      <p className="k-sr">Paragon fiskalny ze stolika 12: przystawki i cztery pizze, 206 zł kartą</p>
      <div>
        <div aria-hidden data-nosnippet="">
          {receipt.map((line, index) =>
            bold.has(index) ? <b key={index}>{line}</b> : <span key={index}>{line}</span>,
          )}
        </div>
      </div>
      <figcaption>Gość wychodzi z paragonem</figcaption>
    </figure>
    <figure className="s-settled">
      <div>
        <h3>Jakub Sikora</h3>
        <p>piątek, 22 stycznia, 15:58–23:46</p>
        <Account
          lines={[
            ['Gotówka', '1 842,50'],
            ['Karta', '3 486,00'],
            ['Dostawcy', '1 204,10'],
            ['Razem (61 zam.)', '6 532,60', true],
            ['Stan początkowy', '500,00'],
            ['Sprzedaż gotówkowa', '+1 842,50'],
            ['Przeniesienia do sejfu', '−800,00'],
            ['Wypłaty w module kas', '−142,00'],
            ['Oczekiwana gotówka', '1 400,50', true],
            ['Policzona gotówka', '1 400,50', true],
          ]}
          difference="0,00"
        />
      </div>
      <figcaption>Kasjer zamyka zmianę</figcaption>
    </figure>
  </section>
)
