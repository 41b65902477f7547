/*
 * Shows a dialog for adding tags to a branch and editing those it has. The list and the changes
 * are made for the same branch and organization, and one set of changes serves both the form on
 * top and the rows below. The count in the heading reads 0 until the tags have arrived.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle, Loaded, Rows, Section } from '@/core/ui'
import { AddTag } from './AddTag'
import { TagRow } from './TagRow'
import { type TagPlace, useNfcTags, useTagChanges } from './useNfcTags'

/** The tags that the branch's time clock accepts. */
export function BranchNfcTagsManager({ open, onClose, ...place }: TagPlace & { open: boolean; onClose: () => void }) {
  const { t } = useLanguage()
  const tags = useNfcTags(place)
  const changes = useTagChanges(place)
  // The id of the tag being edited, or null. As there is only one, starting on a second row ends
  // the editing of the first, and a row that finishes sets it back to null.
  const [edited, setEdited] = useState<string | null>(null)
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('branchNfcTags.title')}</DialogTitle>
          <DialogDescription>{t('branchNfcTags.description')}</DialogDescription>
        </DialogHeader>
        <AddTag add={changes.add} />
        <Section title={`${t('branchNfcTags.existingTags')} (${tags.data?.length ?? 0})`}>
          <Loaded from={tags} skeleton={<output className="text-soft">{t('branchNfcTags.loading')}</output>}>
            {(listed) =>
              listed.length ? (
                <Rows>
                  {listed.map((tag) => (
                    <TagRow
                      key={tag.id}
                      tag={tag}
                      changes={changes}
                      isEdited={edited === tag.id}
                      onEdit={(isEdited) => setEdited(isEdited ? tag.id : null)}
                    />
                  ))}
                </Rows>
              ) : (
                <p className="text-soft">{t('branchNfcTags.noTags')}</p>
              )
            }
          </Loaded>
        </Section>
      </DialogContent>
    </Dialog>
  )
}
