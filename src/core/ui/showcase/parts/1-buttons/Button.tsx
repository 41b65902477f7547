/*
 * Lines up the button's variants and states for comparison, then two buttons with icons. `Row`
 * repeats the same four states for whichever variant it is given.
 */
import { Download, Plus } from 'lucide-react'
import { Button, type ButtonVariant } from '../../..'

export const about =
  'A verb and its object. Quiet by itself; one green primary on a screen; danger for what cannot be undone; plain beside a stronger one.'

/**
 * Gives `onClick` a promise that settles after 2000 ms, long enough to watch the button while its
 * action runs.
 */
const wait = () => new Promise((done) => setTimeout(done, 2000))

/**
 * Without `variant`, as for "Odrzuć", the prop is undefined and Button falls back on its own
 * default.
 */
const Row = ({ variant, text }: { variant?: ButtonVariant; text: string }) => (
  <div className="show__row mb-3">
    <Button variant={variant}>{text}</Button>
    <Button variant={variant} busy>
      {text}
    </Button>
    <Button variant={variant} disabled>
      {text}
    </Button>
    <Button variant={variant} onClick={wait}>
      {text} (2 s)
    </Button>
  </div>
)

export const States = () => (
  <>
    <Row variant="primary" text="Zapisz zmiany" />
    <Row text="Odrzuć" />
    <Row variant="plain" text="Pobierz" />
    <Row variant="danger" text="Usuń fakturę" />
  </>
)

export const WithIcon = () => (
  <div className="show__row">
    <Button variant="plain" icon={Download}>
      Pobierz
    </Button>
    <Button variant="primary" icon={Plus}>
      Wystaw fakturę
    </Button>
  </div>
)
