/*
 * Draws the same two dishes on two tickets, one with the tone 'wait' and one without, so the
 * tickets differ only in tone and time. There is neither state nor a handler.
 */
import { Check } from 'lucide-react'
import { Button } from '../../..'

export const about =
  'k-kitchen turns the same colours dark and sizes everything for two metres: k-tickets, k-ticket with data-tone.'

/**
 * Each dish leaves out one optional field. A missing `isDone` drops both the attribute and the
 * tick, a missing `note` the line under the name.
 */
const dishes = [
  { name: 'Capricciosa', isDone: true },
  { name: 'Parma i rukola', note: 'jedna bez rukoli' },
]

/**
 * The ticket without a tone takes 'new' as its key, since undefined would give React none.
 */
export const Tickets = () => (
  <div className="k-kitchen !h-auto py-4">
    <div className="k-tickets !h-auto !columns-1 lg:!columns-2">
      {['wait', undefined].map((tone) => (
        <article key={tone ?? 'new'} className="k-ticket" data-tone={tone}>
          <header>
            <h2>#118</h2> stolik 7 <time>{tone ? '12 min' : '7 min'}</time>
          </header>
          <ul>
            {dishes.map(({ name, isDone, note }) => (
              <li key={name} data-done={isDone ? '' : undefined}>
                <button type="button">
                  <b>1×</b>
                  <span>
                    {name}
                    {note && <em>{note}</em>}
                  </span>
                  <span className="k-ticket__tick">{isDone && <Check aria-hidden />}</span>
                </button>
              </li>
            ))}
          </ul>
          <Button>Wszystko gotowe</Button>
        </article>
      ))}
    </div>
  </div>
)
