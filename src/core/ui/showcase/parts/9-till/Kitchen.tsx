import { Button } from '../../..'

export const about =
  'k-kitchen turns the same colours dark and sizes everything for two metres: k-tickets, k-ticket with data-tone.'

export const Tickets = () => (
  <div className="k-kitchen !h-auto py-4">
    <div className="k-tickets !columns-1 lg:!columns-2">
      <article className="k-ticket" data-tone="wait">
        <header>
          <h2>7</h2> stolik <time>12 min</time>
        </header>
        <ul>
          <li data-done>
            <b>1</b> Capricciosa
          </li>
          <li>
            <b>2</b> Parma i rukola <p>jedna bez rukoli</p>
          </li>
        </ul>
        <Button>Gotowe</Button>
      </article>
      <article className="k-ticket">
        <header>
          <h2>3</h2> stolik <time>7 min</time>
        </header>
        <p>Alergia: orzechy</p>
        <ul>
          <li>
            <b>1</b> Wiejska z kiełbasą
          </li>
        </ul>
        <Button>Gotowe</Button>
      </article>
    </div>
  </div>
)
