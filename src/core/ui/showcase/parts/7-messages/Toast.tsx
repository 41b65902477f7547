/*
 * Each button raises its message through `notify` or `toast`. The component keeps no state for
 * them, since both are plain calls made from click handlers.
 */
import { Button, notify, toast } from '../../..'

export const about =
  '`notify` says in a few words what has happened, from any code; `toast` has a title and its own place. Success stays for a second, an error for five.'

export const Kinds = () => (
  <div className="show__row">
    <Button onClick={() => notify.success('Faktura wysłana')}>success</Button>
    <Button onClick={() => notify.warning('Kończy się papier', { duration: 4000 })}>warning</Button>
    <Button
      onClick={() =>
        notify.error('Nie wysłano faktury. Brak sieci.', {
          action: { label: 'Ponów', onClick: () => notify.success('Wysłana') },
        })
      }
    >
      error
    </Button>
    <Button
      onClick={() => {
        // The id of the loading message is kept so that the later call can refer to the same
        // message instead of adding another one.
        const id = notify.loading('Wysyłam 12 faktur')
        // Stands in for the real work: success is reported after 2000 ms under the same id, with a
        // duration of its own of 3000 ms.
        setTimeout(() => notify.success('12 faktur wysłanych', { id, duration: 3000 }), 2000)
      }}
    >
      loading
    </Button>
    <Button onClick={() => toast({ title: 'Zamówienie 118', description: 'Kierowca jest w drodze od 12 minut.' })}>
      toast
    </Button>
    <Button
      onClick={() => toast({ title: 'Drukarka nie działa', description: 'Sprawdź kabel.', variant: 'destructive' })}
    >
      toast, destructive
    </Button>
  </div>
)
