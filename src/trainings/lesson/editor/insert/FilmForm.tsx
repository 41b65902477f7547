/*
 * Puts a YouTube film into the text from a typed address. The address is checked when it is
 * inserted, not while it is typed, and the next change to it clears the error.
 */
import type { Editor } from '@tiptap/react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { youtubeIdOf } from '../../films'
import { watchPage } from '../pictures'
import { putBlock } from '../putBlock'
import { AddressField } from './AddressField'

export function FilmForm({ editor, onDone }: { editor: Editor; onDone: () => void }) {
  const { t } = useLanguage()
  const [address, setAddress] = useState('')
  const [isWrong, setWrong] = useState(false)
  const insert = () => {
    // Enter gets here even while the button is disabled.
    if (!address.trim()) return
    const film = youtubeIdOf(address)
    // Leaves the popover open with the address in it, so that it can be corrected.
    if (!film) return setWrong(true)
    // The address is built anew from the film's id, so films are stored in one form however they
    // were typed.
    putBlock(editor, 'youtube', watchPage(film))
    onDone()
  }
  return (
    <>
      <AddressField
        label={t('lessonEditor.filmAddress')}
        placeholder="https://www.youtube.com/watch?v=..."
        value={address}
        error={isWrong ? t('lessonEditor.noFilm') : undefined}
        onValueChange={(typed) => {
          setAddress(typed)
          setWrong(false)
        }}
        onEnter={insert}
      />
      <Button variant="primary" disabled={!address.trim()} onClick={insert}>
        {t('lessonEditor.insertFilm')}
      </Button>
    </>
  )
}
