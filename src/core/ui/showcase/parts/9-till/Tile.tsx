/*
 * Tiles are plain buttons whose look comes from class names. Three of them pass a pair of colours
 * through `dish`; the one that has run out has none.
 */
import type { CSSProperties } from 'react'

export const about =
  'The till’s own parts are styles: k-till, k-board, k-tiles, k-tile, k-bill, k-round, k-line, k-sum, k-pay, k-keys. Inside k-till every button and field is 56 px high.'

/**
 * Passes the colours on as CSS custom properties. The cast is needed because `CSSProperties` does
 * not list names of one's own that begin with `--`.
 */
const dish = (rim: string, fill: string) => ({ '--rim': rim, '--fill': fill }) as CSSProperties

/**
 * On the last tile `aria-disabled` announces the state but, unlike `disabled`, leaves the button
 * able to take focus and clicks.
 */
export const Tiles = () => (
  <div className="k-tiles bg-paper p-5">
    <button type="button" className="k-tile">
      <b>Marinara</b>
      <span>29,00</span>
      <i style={dish('#D8BC93', '#B5583E')} />
    </button>
    <button type="button" className="k-tile">
      <b>Margherita</b>
      <span>34,00</span>
      <i style={dish('#D8BC93', '#C4694B')} />
      <u>
        1<span className="k-sr"> na rachunku</span>
      </u>
    </button>
    <button type="button" className="k-tile">
      <b>Kurki i tymianek</b>
      <span>
        <em>Zostały 3</em>49,00
      </span>
      <i style={dish('#D8BC93', '#D6A24C')} />
    </button>
    <button type="button" className="k-tile" data-disabled aria-disabled>
      <b>Salsiccia i friarielli</b>
      <span>Brak</span>
    </button>
  </div>
)
