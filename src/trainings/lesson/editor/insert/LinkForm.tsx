/*
 * Sets, changes or removes the link at the cursor. The present address, if there is one, fills the
 * field and decides whether the button for removal is shown. Applying an empty field removes the
 * link as well.
 */
import type { Editor } from '@tiptap/react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { AddressField } from './AddressField'

/** "pizza.example" is meant as a page of the web, not as one of ours. */
const withProtocol = (address: string) => (/^([a-z][a-z\d+.-]*:|[/#])/i.test(address) ? address : `https://${address}`)

export function LinkForm({ editor, onDone }: { editor: Editor; onDone: () => void }) {
  const { t } = useLanguage()
  // Undefined when the cursor is in no link; `useState` takes it as the first value only.
  const present = editor.getAttributes('link').href as string | undefined
  const [address, setAddress] = useState(present ?? '')
  const remove = () => {
    // Widens the selection to the whole link first, so a cursor anywhere in it is enough.
    editor.chain().extendMarkRange('link').unsetLink().run()
    onDone()
  }
  const apply = () => {
    const typed = address.trim()
    if (!typed) return remove()
    const href = withProtocol(typed)
    // With nothing selected and no link there is no text to carry the mark, so the address is
    // inserted as its own text, in the form in which it was typed. Otherwise the selected text or
    // the whole present link gets the new address.
    if (editor.state.selection.empty && !present)
      editor.commands.insertContent([{ type: 'text', text: typed, marks: [{ type: 'link', attrs: { href } }] }])
    else editor.chain().extendMarkRange('link').setLink({ href }).run()
    onDone()
  }
  return (
    <>
      <AddressField label={t('lessonEditor.address')} value={address} onValueChange={setAddress} onEnter={apply} />
      <div className="flex justify-end gap-2">
        {present !== undefined && (
          <Button variant="plain" onClick={remove}>
            {t('lessonEditor.removeLink')}
          </Button>
        )}
        <Button variant="primary" onClick={apply}>
          {t('lessonEditor.apply')}
        </Button>
      </div>
    </>
  )
}
