/*
 * A static room with three tables. Each is placed by its own x, y, width and height, in the same
 * units as the floor.
 */
import { ChefHat } from 'lucide-react'
import { Floor, Spot } from '../../..'

export const about =
  'A room from above: white tables have guests, green ones are free, amber ones call. An editor shows the grid.'

/**
 * The tables fit into 420 by 120: the last one ends at 290 + 80 = 370, and 20 + 80 leaves 20
 * below.
 */
export const Room = () => (
  <Floor width={420} height={120}>
    <Spot x={20} y={20} width={80} height={80} seats={2} number="1" label="Stolik 1" status="free" detail="2 os." />
    <Spot
      x={130}
      y={20}
      width={120}
      height={80}
      seats={4}
      number="2"
      label="Stolik 2"
      status="occupied"
      icon={<ChefHat aria-hidden />}
      detail="118 zł"
    />
    <Spot
      x={290}
      y={20}
      width={80}
      height={80}
      seats={4}
      shape="circle"
      number="3"
      label="Stolik 3"
      status="occupied"
      tone="wait"
      detail="206 zł"
    />
  </Floor>
)
