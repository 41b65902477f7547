/*
 * Three heads for three kinds of page: a list with search and filters, a month of one branch, and
 * a record with a title and a way back. The choices live in the state of each example and return
 * through change handlers. No rows are drawn below, so choosing something changes the head alone.
 */
import { Bell, Download, Plus, Search } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { Button, type Days, HeaderExtras, IconButton, MonthStepper, PageHeader, SearchInput, Select } from '../../..'

export const about =
  'The title of a screen, what narrows it, and what one does there. Branch, period and filters have one order and one form on every page: `when` (a DayStepper or MonthStepper, where the page shows one day or month), `search`, `branch`, `period`, `filters`. Right of them stand plain tools and the one green action. Below 1024 px the first of them and the action stay in sight, a button opens the rest, and a line says which branch and days are chosen there. A tab with filters of its own takes the same from PageTools. HeaderExtras is for the frame around all pages.'

/**
 * Id and name are the same text, so a name can be used wherever a branch id is expected, as in the
 * starting value of the month page.
 */
const branches = ['Piec na Lipowej', 'Piec na Wodnej'].map((name) => ({ id: name, name }))
/**
 * The label is also the value, so the starting value of `payment` has to match an entry here
 * letter for letter.
 */
const payments = ['Każda płatność', 'Przelew', 'Gotówka'].map((label) => ({ value: label, label }))

/** A list: all branches at first, any days. */
export function OfList() {
  const [search, setSearch] = useState('')
  // Null stands for all branches, and for any days in the state below. `any` and `clearable` tell
  // the head that these are choices to offer.
  const [branch, setBranch] = useState<string | null>(null)
  const [days, setDays] = useState<Days | null>(null)
  const [payment, setPayment] = useState('Każda płatność')
  return (
    <HeaderExtras
      value={[Search, Bell].map((icon, index) => (
        <IconButton key={index} icon={icon} label={`Z ramki ${index + 1}`} />
      ))}
    >
      <PageHeader
        title="Faktury sprzedaży"
        search={<SearchInput value={search} onValueChange={setSearch} placeholder="Numer, nabywca, kwota" />}
        branch={{ branches, value: branch, any: true, onValueChange: setBranch }}
        period={{ value: days, clearable: true, onValueChange: setDays }}
        filters={<Select aria-label="Płatność" options={payments} value={payment} onValueChange={setPayment} />}
        tools={
          <Button variant="plain" icon={Download}>
            Pobierz
          </Button>
        }
        action={
          <Button variant="primary" icon={Plus}>
            Wystaw fakturę
          </Button>
        }
      />
    </HeaderExtras>
  )
}

/** A page that shows one month of one branch. */
export function OfMonth() {
  // Cuts the date to its year and month, as 2026-06-12 to 2026-06, because the stepper moves by
  // whole months.
  const [month, setMonth] = useState(getPolishToday().slice(0, 7))
  // Starts on a branch instead of null, and `any` is left out below, since this page is about one
  // branch at a time.
  const [branch, setBranch] = useState<string | null>('Piec na Lipowej')
  return (
    <PageHeader
      title="Grafik"
      when={<MonthStepper value={month} onValueChange={setMonth} />}
      branch={{ branches, value: branch, onValueChange: setBranch }}
    />
  )
}

/**
 * Needs no state, as there is nothing to narrow. `back` takes the path and the words for it.
 */
export const OfDetails = () => <PageHeader title="Iga Sowińska" back={{ to: '/', label: 'Wróć do pracowników' }} />
