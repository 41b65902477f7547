import { Button, Drawer, DrawerContent, Sheet, SheetContent, SheetTrigger } from '../../..'

export const about =
  'Details beside the page, which stays in use; on a phone from below. A Drawer is the same in front of a page that waits.'

export const Both = () => (
  <div className="show__row">
    <Sheet>
      <SheetTrigger>
        <Button>Godziny w czerwcu</Button>
      </SheetTrigger>
      <SheetContent title="Godziny w czerwcu" description="Iga jest dziś na zmianie do 24:00.">
        60 godzin, 1 884,00 zł
      </SheetContent>
    </Sheet>
    <Drawer>
      <SheetTrigger>
        <Button>Filtry</Button>
      </SheetTrigger>
      <DrawerContent title="Filtry" side="left">
        Lokal, okres, płatność
      </DrawerContent>
    </Drawer>
  </div>
)
