import { useLayoutEffect, useRef, type ReactNode } from 'react'
import { Button } from '../buttons/Button'
import { rememberFocus } from '../floating/focusReturn'
import { useKitTexts } from '../texts/KitTexts'
import { useSaidAtRoot } from '../layout/useSaidAtRoot'
import { AsksToLeave } from './AsksToLeave'

/** Stays in sight from the first change until it is saved or discarded. */
export function SaveBar({
  changes,
  errors = 0,
  onShowErrors,
  onDiscard,
  onSave,
  busy,
  label,
  says,
  kept,
}: {
  changes: number
  errors?: number
  onShowErrors?: () => void
  onDiscard: () => void
  /** Without it, the button sends the form around it. */
  onSave?: () => unknown
  busy?: boolean
  /** The green button's own words: "Zaktualizuj". */
  label?: ReactNode
  /** In place of the number of changes: what becomes true. */
  says?: ReactNode
  /** What was changed waits on this device, whoever leaves. */
  kept?: boolean
}) {
  const texts = useKitTexts()
  useSaidAtRoot('bar')
  // it appears while somebody types, perhaps over the very field
  const bar = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    document.activeElement?.scrollIntoView({ block: 'nearest' })
    const returnFocus = rememberFocus()
    const { current } = bar
    // whoever saves by keyboard goes on at the field; under a finger it would bring up the phone's keys
    return () => {
      if (current?.querySelector(':focus-visible')) returnFocus()
    }
  }, [])
  return (
    <div ref={bar} className="k-save" data-unsaved={kept ? 'kept' : true}>
      <AsksToLeave />
      <output>
        {says ?? texts.count(texts.unsaved, changes)}
        {errors > 0 && (
          <>
            {', '}
            <button type="button" onClick={onShowErrors}>
              {texts.count(texts.toCorrect, errors)}
            </button>
          </>
        )}
      </output>
      <Button onClick={onDiscard}>{texts.discard}</Button>
      <Button variant="primary" type={onSave ? 'button' : 'submit'} onClick={onSave} busy={busy}>
        {label ?? texts.save}
      </Button>
    </div>
  )
}
