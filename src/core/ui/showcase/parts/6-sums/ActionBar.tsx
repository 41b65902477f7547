import { RefreshCw } from 'lucide-react'
import { ActionBar, Button } from '../../..'

export const about =
  'Ends a document, a sheet or a screen that saves, and stays in sight: what stands apart on the left, the sum, the way out, the green action. Give it to a Form or a SheetContent as `foot`, there with a SubmitButton. A saved entry that is edited has the saveBar of its Form instead.'

export const WithSum = () => (
  <ActionBar label="Brutto" sum={934.8} note="netto 760,00, VAT 174,80">
    <Button>Anuluj</Button>
    <Button variant="primary">Dodaj wydatek</Button>
  </ActionBar>
)

export const OfSheet = () => (
  <div className="max-w-108">
    <ActionBar
      apart={
        <Button variant="plain" icon={RefreshCw}>
          Przelicz
        </Button>
      }
    >
      <Button>Anuluj</Button>
      <Button variant="primary">Zapisz</Button>
    </ActionBar>
  </div>
)
