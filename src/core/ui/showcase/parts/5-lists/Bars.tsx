import { Bars, Goal, Stars } from '../../..'

export const about =
  'Amounts on one scale that begins at zero, each with its figure; `mark` draws a threshold or the mean through all. Goal is a share with a notch at what it should be, Stars a mark out of five. What runs over time is a Chart.'

export const Compared = () => (
  <div className="max-w-96">
    <Bars
      aria-label="Sprzedaż w trzech latach"
      mark={{ value: 15900, label: 'próg' }}
      rows={[
        { label: '16.01.2027', value: 31805.8, now: true },
        { label: '16.01.2026', value: 25012.6 },
        { label: 'Poniżej progu', value: 10814, tone: 'wrong' },
      ]}
    />
  </div>
)

export const Shares = () => (
  <div className="grid max-w-72 gap-3">
    <Goal label="Cel 50%" value={61.5} goal={50} />
    <Goal label="Cel 50%" value={38.2} goal={50} tone="wait" />
    <Stars value={4.6} />
  </div>
)
