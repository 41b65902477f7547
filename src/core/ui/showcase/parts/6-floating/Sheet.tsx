import { Account, ActionBar, Button, Drawer, DrawerContent, Sheet, SheetContent, SheetTrigger } from '../../..'

export const about =
  'Details beside the page, which stays in use; on a phone from below. A Drawer is the same in front of a page that waits. What saves ends in an ActionBar as its `foot`; a Form inside has a foot of its own.'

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
    <Sheet>
      <SheetTrigger>
        <Button>Rozlicz zmianę</Button>
      </SheetTrigger>
      <SheetContent
        title="Edycja rozliczenia"
        foot={
          <ActionBar>
            <Button>Anuluj</Button>
            <Button variant="primary">Zapisz</Button>
          </ActionBar>
        }
      >
        <Account
          title="Rozliczenie gotówki"
          lines={[{ label: 'Oczekiwana gotówka', value: 1422.5, result: true }]}
          sum={{ label: 'Różnica gotówki', value: -20, difference: true }}
        />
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
