import { Bell, Download, Plus, Search } from 'lucide-react'
import { useState } from 'react'
import { Button, HeaderExtras, IconButton, PageHeader, SearchInput, Select } from '../../..'

export const about =
  'The title of a screen and what one does there: the day or month, search and filters left, plain tools and the one green action right. Narrow screens keep the search and the action. HeaderExtras is for the frame around all pages.'

const months = ['Czerwiec 2026', 'Maj 2026'].map((label) => ({ value: label, label }))

export function OfList() {
  const [search, setSearch] = useState('')
  const [month, setMonth] = useState<string | null>('Czerwiec 2026')
  return (
    <HeaderExtras
      value={[Search, Bell].map((icon, index) => (
        <IconButton key={index} icon={icon} label={`Z ramki ${index + 1}`} />
      ))}
    >
      <PageHeader
        title="Faktury sprzedaży"
        search={<SearchInput value={search} onValueChange={setSearch} placeholder="Numer, nabywca, kwota" />}
        filters={<Select aria-label="Miesiąc" options={months} value={month} onValueChange={setMonth} />}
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

export const OfDetails = () => <PageHeader title="Iga Sowińska" back={{ to: '/', label: 'Wróć do pracowników' }} />
