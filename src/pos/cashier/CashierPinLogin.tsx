/*
 * Signs a cashier in on a shared till in two steps: choose a name, then type the PIN by touch or
 * keyboard. CashierPinLogin keeps the chosen id and decides whether a PIN is long enough to send;
 * PinEntry keeps the digits. The answer of onSubmit travels back to PinEntry and decides whether
 * the digits are cleared. A successful sign-in is passed on through onActivated, given to
 * useCashierSignIn.
 */
import { ArrowLeft, Delete, User } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, cx, IconButton, Spinner, useWholeWindow } from '@/core/ui'
import { useCashierSignIn } from './useCashierSignIn'

/**
 * Fewest and most digits of a PIN.
 */
const [SHORTEST, LONGEST] = [4, 6]

/** On a shared till somebody sells by name and PIN; until then it shows nothing else. */
export function CashierPinLogin({ branchId, onActivated }: { branchId: string; onActivated: () => unknown }) {
  const { t } = useLanguage()
  useWholeWindow('till')
  const { cashiers, isLoading, isFailed, signIn, tell } = useCashierSignIn(branchId, onActivated)
  const [cashierId, setCashierId] = useState<string | null>(null)
  // Looked up in the present list on each render. If the chosen person drops out of it, the list
  // of names comes back.
  const cashier = cashiers.find(({ user_id }) => user_id === cashierId)

  return (
    <section className="k-till">
      <div className="col-span-full row-span-full grid place-items-center overflow-auto p-4">
        {cashier ? (
          <PinEntry
            key={cashier.user_id}
            name={cashier.full_name}
            onBack={() => setCashierId(null)}
            onSubmit={async (pin) => {
              // Three digits are answered with a hint and null, so they stay and the fourth can be
              // added. From four on, the PIN is sent.
              if (pin.length >= SHORTEST) return signIn(cashier.user_id, pin)
              tell(t('cashierPin.short'), t('cashierPin.length'))
              return null
            }}
          />
        ) : (
          <div className="w-full max-w-2xl text-center">
            <h1>{t('cashierPin.title')}</h1>
            <p className="k-soft mb-6">{t('cashierPin.choose')}</p>
            {isLoading ? (
              <div className="grid justify-items-center gap-3">
                <Spinner />
                {t('cashierPin.loading')}
              </div>
            ) : cashiers.length > 0 ? (
              <>
                <div className="grid gap-2 sm:grid-cols-2">
                  {cashiers.map(({ user_id, full_name }) => (
                    <Button
                      key={user_id}
                      icon={User}
                      className="min-h-20 justify-start text-left text-lg whitespace-normal"
                      onClick={() => setCashierId(user_id)}
                    >
                      {full_name}
                    </Button>
                  ))}
                </div>
                <p className="k-soft mt-6">{t('cashierPin.missing')}</p>
              </>
            ) : isFailed ? (
              <p>{t('cashierPin.offline')}</p>
            ) : (
              <p>
                {t('cashierPin.nobody')}
                <br />
                {t('cashierPin.howTo')}
              </p>
            )}
          </div>
        )}
      </div>
    </section>
  )
}

/**
 * The parent keys this by cashier, so digits typed for one person are not carried over to another.
 */
function PinEntry({
  name,
  onBack,
  onSubmit,
}: {
  name: string
  onBack: () => void
  /** whether the PIN was right; null when it was not tried */
  onSubmit: (pin: string) => Promise<boolean | null>
}) {
  const { t } = useLanguage()
  const [pin, setPin] = useState('')
  const send = useRef<HTMLButtonElement>(null)
  // Digits past the sixth are dropped: with 123456 typed, a 7 changes nothing.
  const add = (key: string) => setPin((typed) => `${typed}${key}`.slice(0, LONGEST))
  const takeLast = () => setPin((typed) => typed.slice(0, -1))
  // Listens on the whole document, since there is no input field to hold the focus. The empty
  // dependency list works because add and takeLast update from the previous value and use nothing
  // else that changes between renders.
  useEffect(() => {
    const onKeyDown = ({ key, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
      // Shortcuts such as Ctrl+1 stay with the browser and type no digit.
      if (ctrlKey || metaKey || altKey) return
      // Keys other than Backspace and the digits leave before the focus is moved, so Tab and Enter
      // keep their usual effect.
      if (key === 'Backspace') takeLast()
      else if (/^\d$/.test(key)) add(key)
      else return
      // so that Enter sends what was typed
      send.current?.focus()
    }
    document.addEventListener('keydown', onKeyDown)
    // Without the removal, a second listener would add each digit twice after the next cashier is
    // chosen.
    return () => document.removeEventListener('keydown', onKeyDown)
  }, [])
  const digit = (key: number) => (
    <Button key={key} className="text-2xl" onClick={() => add(String(key))}>
      {key}
    </Button>
  )
  // At least four dots are drawn, and more as the PIN grows: two digits show two filled and two
  // hollow ones, five digits show five filled ones. The count is also given as a label, because
  // the dots say nothing to a screen reader.
  return (
    <div className="w-full max-w-xs text-center">
      <h1>{t('cashierPin.title')}</h1>
      <p className="k-soft">{t('cashierPin.enter', { name })}</p>
      <output className="my-6 flex justify-center gap-4" aria-label={t('cashierPin.typed', { count: pin.length })}>
        {Array.from({ length: Math.max(SHORTEST, pin.length) }, (_, index) => (
          <span key={index} className={cx('size-4 rounded-full border-2 border-ink', index < pin.length && 'bg-ink')} />
        ))}
      </output>
      <div className="grid grid-cols-3 gap-2 [&>*]:min-h-[4.5rem]">
        {[1, 2, 3, 4, 5, 6, 7, 8, 9].map(digit)}
        <IconButton icon={ArrowLeft} label={t('cashierPin.back')} onClick={onBack} />
        {digit(0)}
        <IconButton icon={Delete} label={t('cashierPin.takeLast')} onClick={takeLast} />
        <Button
          ref={send}
          variant="primary"
          className="col-span-3 text-lg"
          onClick={async () => {
            // A PIN that was tried is cleared, right or wrong, so the next try starts empty. Null
            // means it was not tried, and the digits stay for correction.
            if ((await onSubmit(pin)) !== null) setPin('')
          }}
        >
          {t('cashierPin.signIn')}
        </Button>
      </div>
    </div>
  )
}
