import { useState } from 'react'
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  AlertDialogTrigger,
  Button,
  confirm,
} from '../../..'

export const about =
  'A question before something that matters. `await confirm({ … })` asks it in one line; the parts are there for longer ones.'

export function AskedInOneLine() {
  const [answer, setAnswer] = useState('')
  const remove = async () => {
    const sure = await confirm({
      title: 'Usunąć fakturę FS 144/06?',
      text: 'Numeru nie użyjemy ponownie. Tego nie da się cofnąć.',
      action: 'Usuń fakturę',
    })
    setAnswer(sure ? 'Usunięta' : 'Została')
  }
  return (
    <div className="show__row">
      <Button onClick={remove}>Usuń fakturę</Button>
      <output>{answer}</output>
    </div>
  )
}

export const InParts = () => (
  <AlertDialog>
    <AlertDialogTrigger>
      <Button>Zamknij zmianę</Button>
    </AlertDialogTrigger>
    <AlertDialogContent>
      <AlertDialogHeader>
        <AlertDialogTitle>Zamknąć zmianę Oli?</AlertDialogTitle>
        <AlertDialogDescription>Raport dobowy wydrukuje się sam.</AlertDialogDescription>
      </AlertDialogHeader>
      <AlertDialogFooter>
        <AlertDialogCancel>Zostaw otwartą</AlertDialogCancel>
        <AlertDialogAction>Zamknij zmianę</AlertDialogAction>
      </AlertDialogFooter>
    </AlertDialogContent>
  </AlertDialog>
)
