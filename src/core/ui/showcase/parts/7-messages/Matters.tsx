/*
 * Two groups of matters side by side, which fall into one column on narrow screens. A matter here
 * carries one button as `action` or several as `answers`.
 */
import { Button, Matter, Matters } from '../../..'

export const about =
  'What waits for somebody on this page, each with its step. Amber waits, red is wrong. What concerns the whole page is a Banner.'

/**
 * `items-start` keeps the shorter group at its own height; without it the grid would stretch it to
 * that of the taller one.
 */
export const Waiting = () => (
  <div className="grid max-w-192 grid-cols-2 items-start gap-5 max-md:grid-cols-1">
    <Matters>
      <Matter tone="wrong" title="Chłodnia mięsna: 9,4 °C" action={<Button>Odnotuj</Button>}>
        Od 35 minut za ciepło.
      </Matter>
      <Matter title="Ciasta wystarczy do 21:10" action={<Button>Przekaż</Button>}>
        Zostało 14 kulek.
      </Matter>
    </Matters>
    <Matters>
      <Matter
        title="Kuba szuka zastępstwa"
        answers={
          <>
            <Button>Odrzuć</Button>
            <Button>Przejmij zmianę</Button>
          </>
        }
      >
        Sobota 9 stycznia, 15:00–22:00
      </Matter>
    </Matters>
  </div>
)
