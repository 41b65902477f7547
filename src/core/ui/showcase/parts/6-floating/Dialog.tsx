import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
  Field,
  TextInput,
} from '../../..'

export const about =
  'For a short task that interrupts. A tap beside it closes it only with `closeOnOutsideClick`. On a phone it comes from below.'

export const ShortForm = () => (
  <Dialog>
    <DialogTrigger>
      <Button>Zmień nazwę</Button>
    </DialogTrigger>
    <DialogContent>
      <DialogHeader>
        <DialogTitle>Zmień nazwę lokalu</DialogTitle>
        <DialogDescription>Nazwa pojawi się na paragonach od jutra.</DialogDescription>
      </DialogHeader>
      <Field label="Nazwa">
        <TextInput defaultValue="Piec na Lipowej" />
      </Field>
      <DialogFooter>
        <DialogClose>
          <Button>Zostaw</Button>
        </DialogClose>
        <Button variant="primary">Zmień nazwę</Button>
      </DialogFooter>
    </DialogContent>
  </Dialog>
)

export const Long = () => (
  <Dialog>
    <DialogTrigger>
      <Button>Długie okno</Button>
    </DialogTrigger>
    <DialogContent closeOnOutsideClick size="large">
      <DialogHeader>
        <DialogTitle>Regulamin pracy</DialogTitle>
      </DialogHeader>
      <div>
        {Array.from({ length: 40 }, (_, line) => (
          <p key={line}>{line + 1}. Każdy lokal ma własny grafik, a zmiany w nim widzi cały zespół.</p>
        ))}
      </div>
      <DialogFooter>
        <DialogClose>
          <Button>Zamknij regulamin</Button>
        </DialogClose>
      </DialogFooter>
    </DialogContent>
  </Dialog>
)
