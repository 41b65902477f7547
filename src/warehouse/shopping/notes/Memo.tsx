/*
 * Places the branch's note and photos beside the list on wide screens, and in a drawer behind a
 * single line on narrow ones. Both layouts render the same `Inside`, which loads the note and
 * gives it to the field, with the photos below. People who manage the list also get a button for
 * the note template, whose dialog is kept outside either layout.
 */
import { ChevronRight, NotebookPen } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Drawer, DrawerContent, IconButton, Loaded, Section, SheetTrigger } from '@/core/ui'
import type { ListPlace } from '../list/useShoppingList'
import { ListPhotos } from './ListPhotos'
import { NoteField } from './NoteField'
import { TemplateDialog } from './TemplateDialog'
import { useNote } from './useNote'

/**
 * `canFill` decides whether the note can be edited and photos changed; `canManage` concerns the
 * template alone.
 */
interface Props extends ListPlace {
  branchName: string
  canFill: boolean
  canManage: boolean
}

/** The branch's own words and photos: beside the list, on a phone one line that opens them. */
export function Memo({ isWide, ...props }: Props & { isWide: boolean }) {
  const { t } = useLanguage()
  const { organizationId, branchId, canManage } = props
  // Needed here only for the preview line on narrow screens, which shows the note's text before
  // the drawer is opened. Until it has loaded the line is simply blank.
  const { found } = useNote(props, 'note')
  // Held here and not in the drawer, because the dialog is rendered beside both layouts and opened
  // from either.
  const [isTemplateOpen, openTemplate] = useState(false)
  // Icon and action are the same for the icon button and the full-width one; each adds its own
  // label or text.
  const template = { icon: NotebookPen, onClick: () => openTemplate(true) }
  return (
    <>
      {isWide ? (
        <aside className="shopping-memo">
          <Section
            title={t('shoppingLists.notesAndPhotos')}
            tools={canManage && <IconButton {...template} label={t('shoppingLists.noteTemplate')} />}
          >
            <Inside {...props} />
          </Section>
        </aside>
      ) : (
        <Drawer>
          <SheetTrigger>
            <button type="button" className="flex min-h-14 w-full items-center gap-3 text-left text-sm">
              <span className="min-w-0 flex-1">
                <b className="block font-semibold">{t('shoppingLists.notesAndPhotos')}</b>
                <small className="k-soft block truncate text-sm">{found.data?.text}</small>
              </span>
              <ChevronRight aria-hidden className="text-soft" />
            </button>
          </SheetTrigger>
          <DrawerContent title={t('shoppingLists.notesAndPhotos')}>
            <Inside {...props} />
            {canManage && (
              <Button {...template} variant="plain" className="mt-3 w-full">
                {t('shoppingLists.noteTemplate')}
              </Button>
            )}
          </DrawerContent>
        </Drawer>
      )}
      {canManage && (
        <TemplateDialog {...{ organizationId, branchId }} open={isTemplateOpen} onOpenChange={openTemplate} />
      )}
    </>
  )
}

/**
 * Kept apart so that both layouts have the same content. The field is created only once the note
 * is there, while the photos load on their own and do not wait for it.
 */
function Inside({ organizationId, branchId, branchName, canFill }: Props) {
  const place = { organizationId, branchId }
  const { found } = useNote(place, 'note')
  return (
    <>
      <Loaded from={found}>
        {(note) => <NoteField {...place} note={note} branchName={branchName} disabled={!canFill} />}
      </Loaded>
      <ListPhotos {...place} canFill={canFill} />
    </>
  )
}
