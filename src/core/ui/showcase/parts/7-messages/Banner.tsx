/*
 * Static examples of the two kinds of notice. The buttons only show where an action sits; none has
 * a handler.
 */
import { Terminal, WifiOff } from 'lucide-react'
import { Alert, AlertDescription, AlertTitle, Banner, Button } from '../../..'

export const about =
  'A Banner concerns the whole page and stays until it is dealt with; an Alert belongs to the text around it.'

/**
 * The first banner names no tone and so gets the default of the component. `action` and `icon` are
 * given independently of each other, and the last banner does without both.
 */
export const Banners = () => (
  <div className="grid gap-2">
    <Banner action={<Button>Otwórz kartę</Button>}>
      W niedzielę zmieniamy ceny win. Sprawdź kartę przed otwarciem.
    </Banner>
    <Banner tone="wait" icon={WifiOff}>
      Nie ma sieci od 20:11. Sprzedajesz dalej, rachunki wyślemy później.
    </Banner>
    <Banner tone="wrong" action={<Button>Popraw fakturę</Button>}>
      KSeF odrzucił 1 fakturę: zły NIP nabywcy.
    </Banner>
    <Banner tone="good">Inwentaryzacja zamknięta. Różnica: −124,30 zł.</Banner>
  </div>
)

/**
 * An alert is composed of its children: the first has icon, title and description, the second a
 * description alone.
 */
export const Alerts = () => (
  <div className="grid max-w-160 gap-2">
    <Alert>
      <Terminal />
      <AlertTitle>Kasa 2 jest odłączona</AlertTitle>
      <AlertDescription>Podłącz ją ponownie w ustawieniach urządzeń.</AlertDescription>
    </Alert>
    <Alert variant="destructive">
      <AlertDescription>Hasło wygasło wczoraj.</AlertDescription>
    </Alert>
  </div>
)
