import { Copy, Download, Send, Trash } from 'lucide-react'
import { useState } from 'react'
import {
  ActionMenu,
  Button,
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuLink,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
  notify,
} from '../../..'

export const about =
  'What one can do with a thing. ActionMenu is the "…" of a table row: a plain button until it is first pressed.'

const entries = (
  <>
    <DropdownMenuItem icon={Download} onClick={() => notify.success('Pobrana')}>
      Pobierz PDF
    </DropdownMenuItem>
    <DropdownMenuItem icon={Send}>Wyślij ponownie</DropdownMenuItem>
    <DropdownMenuItem icon={Copy} disabled>
      Wystaw podobną
    </DropdownMenuItem>
    <DropdownMenuSeparator />
    <DropdownMenuItem icon={Trash} danger>
      Usuń
    </DropdownMenuItem>
  </>
)

export const OfRow = () => <ActionMenu label="Czynności: FS 148/06">{entries}</ActionMenu>

export function WithEverything() {
  const [all, setAll] = useState(true)
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button>Marta Kalina</Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <DropdownMenuLabel>marta@trzypiece.example</DropdownMenuLabel>
        <DropdownMenuLink to="/dashboard/settings">Ustawienia</DropdownMenuLink>
        <DropdownMenuCheckboxItem value={all} onValueChange={setAll}>
          Wszystkie lokale
        </DropdownMenuCheckboxItem>
        <DropdownMenuSub>
          <DropdownMenuSubTrigger>Język</DropdownMenuSubTrigger>
          <DropdownMenuSubContent>
            <DropdownMenuItem>Polski</DropdownMenuItem>
            <DropdownMenuItem>Українська</DropdownMenuItem>
          </DropdownMenuSubContent>
        </DropdownMenuSub>
        <DropdownMenuSeparator />
        <DropdownMenuItem>Wyloguj się</DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
