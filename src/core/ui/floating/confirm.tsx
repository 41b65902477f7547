import { useState, useSyncExternalStore, type ReactNode } from 'react'
import { Button } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
} from './AlertDialog'

export type Question = {
  /** "Usunąć fakturę FS 144/06?" */
  title: ReactNode
  /** What follows from it. */
  text?: ReactNode
  /** The verb and its object: "Usuń fakturę". */
  action: ReactNode
  /** The way out says what stays; "Zostaw" when not given. */
  keep?: ReactNode
  /** False where it can be undone. */
  danger?: boolean
}
type Asked = Question & { answer: (yes: boolean | null) => void }

let asked: Asked | null = null
const listeners = new Set<() => void>()
const put = (question: Asked | null) => {
  asked = question
  for (const listener of listeners) listener()
}

/** Asks before something that matters is done: `if (await confirm({ … })) remove()`. */
export const confirm = async (question: Question): Promise<boolean> => (await ask(question)) === true

/** Asks where either answer goes on with something: null when somebody leaves the question. */
export function ask(question: Question): Promise<boolean | null> {
  asked?.answer(null)
  return new Promise((resolve) => {
    put({
      ...question,
      answer: (yes) => {
        put(null)
        resolve(yes)
      },
    })
  })
}

/** Where the questions of `confirm` appear; stands once in the application's root. */
export function ConfirmHost() {
  const texts = useKitTexts()
  const question = useSyncExternalStore(
    (listener) => {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    () => asked,
  )
  // keeps the words on screen while the closed question fades
  const [last, setLast] = useState(question)
  if (question && question !== last) setLast(question)

  return (
    <AlertDialog open={Boolean(question)} onOpenChange={(open) => !open && question?.answer(null)}>
      {last && (
        <AlertDialogContent>
          <AlertDialogHeader>
            <AlertDialogTitle>{last.title}</AlertDialogTitle>
            {last.text && <AlertDialogDescription>{last.text}</AlertDialogDescription>}
          </AlertDialogHeader>
          <AlertDialogFooter>
            <Button onClick={() => question?.answer(false)}>{last.keep ?? texts.keep}</Button>
            <Button variant={last.danger === false ? 'primary' : 'danger'} onClick={() => question?.answer(true)}>
              {last.action}
            </Button>
          </AlertDialogFooter>
        </AlertDialogContent>
      )}
    </AlertDialog>
  )
}
