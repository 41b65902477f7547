import { Account } from '../../..'

export const about =
  'What adds up to what: closing a day, a shift, a payment. A line with `to` leads to where its amount is entered, a field may stand as its value. A `difference` says by itself whether something lacks.'

const lines = [
  { label: 'Stan kasy na początku', value: 1000, to: '/' },
  { label: 'Wpłaty do kasy', value: 200, signed: true, to: '/' },
  { label: 'Wypłaty z kasy', value: -350, signed: true, to: '/' },
  { label: 'Powinno być', value: 850, result: true },
]

export const Difference = () => (
  <div className="grid max-w-216 grid-cols-3 gap-10 px-4 max-md:grid-cols-1">
    {[830, 853.5, 850].map((counted) => (
      <Account
        key={counted}
        title="Rozliczenie gotówki"
        lines={[...lines, { label: 'Policzono', value: counted, result: true }]}
        sum={{ label: 'Różnica', value: counted - 850, difference: true }}
      />
    ))}
  </div>
)

export const NotYetCounted = () => (
  <div className="max-w-72">
    <Account lines={lines} sum={{ label: 'Różnica', note: 'pojawi się, gdy policzysz gotówkę' }} />
  </div>
)
