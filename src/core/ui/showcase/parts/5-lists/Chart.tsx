import { Chart, formatWhole } from '../../..'

export const about =
  'Bars, stacked bars, lines and shares in the look’s colours. What the figures are measured by stands `behind` them.'

const hours = [120, 380, 1050, 1240, 870, 560, 670, 1160, 1900, 2680, 1280].map((today, index) => ({
  hour: String(10 + index),
  today,
  last: Math.round(today * (0.8 + ((index * 37) % 50) / 100)),
}))

const zloty = (value: number) => `${formatWhole(value)} zł`

export const Compared = () => (
  <Chart
    title="Sprzedaż według godzin"
    data={hours}
    x="hour"
    series={[
      { key: 'last', name: 'zeszły piątek', behind: true },
      { key: 'today', name: 'dziś' },
    ]}
    format={zloty}
  />
)

export const Lines = () => (
  <Chart
    kind="lines"
    title="Rachunki"
    height={200}
    data={hours}
    x="hour"
    series={[
      { key: 'today', name: 'na miejscu' },
      { key: 'last', name: 'w dostawie' },
    ]}
  />
)

export const Shares = () => (
  <Chart
    kind="shares"
    title="Sposób zapłaty"
    height={200}
    data={[
      { way: 'Karta', sum: 8200 },
      { way: 'Gotówka', sum: 3100 },
      { way: 'BLIK', sum: 1710 },
    ]}
    x="way"
    series={[{ key: 'sum', name: 'Suma' }]}
    format={zloty}
  />
)
