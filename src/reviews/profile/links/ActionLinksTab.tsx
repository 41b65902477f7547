/*
 * Lists the action links of a listing and lets one add, edit or delete them, the last two only
 * where a link is editable. The state `open` in ActionLinksTab decides on the dialog: null shows
 * none, 'new' an empty one, a link its own values. LinkDialog keeps what is typed to itself and
 * hands it up through onSave once the address passes; the tab then creates or updates. Deleting
 * goes past the dialog and asks for confirmation first.
 */
import { Pencil, Plus, Star, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  confirm,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  EmptyState,
  Field,
  IconButton,
  type Option,
  Row,
  Rows,
  Section,
  Select,
  Switch,
  TextInput,
} from '@/core/ui'
import { FromGoogle } from '../FromGoogle'
import type { ActionLink } from '../listing'
import { isWebAddress } from '../webAddress'
import {
  type LinkForm,
  useActionLinks,
  useActionTypes,
  useCreateActionLink,
  useDeleteActionLink,
  useUpdateActionLink,
} from './useActionLinks'

/** For when Google does not say what it offers. */
const usualTypes = [
  'DINING_RESERVATION',
  'FOOD_ORDERING',
  'FOOD_DELIVERY',
  'FOOD_TAKEOUT',
  'APPOINTMENT',
  'ONLINE_APPOINTMENT',
  'SHOPPING',
] as const

/** Buttons of the listing that lead to bookings and orders. */
export function ActionLinksTab({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const found = useActionLinks(credentialsId)
  // Falls back to an empty list while the kinds load or when they fail, so the links can be shown
  // without waiting for them.
  const { data: offered = [] } = useActionTypes(credentialsId)
  const create = useCreateActionLink(credentialsId)
  const update = useUpdateActionLink(credentialsId)
  const remove = useDeleteActionLink(credentialsId)
  // Holds the link as it was when editing began; it later goes along as `before`, for the update
  // to compare with.
  const [open, setOpen] = useState<ActionLink | 'new' | null>(null)
  const close = () => setOpen(null)
  // One offered kind is enough to replace the usual ones altogether. A kind without a display name
  // is labelled with its code.
  const types: Option<string>[] =
    offered.length > 0
      ? offered.map(({ placeActionType: value, displayName: label = value }) => ({ value, label }))
      : usualTypes.map((value) => ({ value, label: t(`googleProfile.action.types.${value}`) }))
  // A link may have a kind that is not among the options; then its bare code is shown. If only
  // SHOPPING is offered, a link of kind APPOINTMENT reads "APPOINTMENT".
  const nameOf = (type: string) => String(types.find(({ value }) => value === type)?.label ?? type)
  const ask = async (link: ActionLink) => {
    const question = {
      title: t('googleProfile.action.deleteQuestion'),
      text: t('googleProfile.action.deleteText'),
      action: t('common.delete'),
      keep: t('common.cancel'),
    }
    // Only a confirmed question deletes; otherwise the link stays and nothing is sent.
    if (await confirm(question)) remove.mutate(link)
  }
  return (
    <Section
      className="k-listing"
      title={t('googleProfile.action.title')}
      note={t('googleProfile.action.note')}
      tools={
        <Button variant="plain" icon={Plus} onClick={() => setOpen('new')}>
          {t('googleProfile.action.add')}
        </Button>
      }
    >
      <FromGoogle from={found}>
        {(links) =>
          links.length === 0 ? (
            <EmptyState title={t('googleProfile.action.none')}>{t('googleProfile.action.noneHint')}</EmptyState>
          ) : (
            <Rows>
              {links.map((link) => {
                const type = nameOf(link.placeActionType)
                return (
                  <Row
                    key={link.name}
                    title={
                      <>
                        {type} {link.isPreferred && <Badge icon={Star}>{t('googleProfile.action.preferred')}</Badge>}{' '}
                        {!link.isEditable && <Badge>Google</Badge>}
                      </>
                    }
                    note={<span className="block truncate">{link.uri}</span>}
                  >
                    {link.isEditable && (
                      <>
                        <IconButton
                          icon={Pencil}
                          label={t('googleProfile.action.edit', { type })}
                          onClick={() => setOpen(link)}
                        />
                        <IconButton
                          icon={Trash2}
                          label={t('googleProfile.action.remove', { type })}
                          onClick={() => void ask(link)}
                        />
                      </>
                    )}
                  </Row>
                )
              })}
            </Rows>
          )
        }
      </FromGoogle>
      {open && (
        <LinkDialog
          link={open === 'new' ? null : open}
          types={open === 'new' ? types : [{ value: open.placeActionType, label: nameOf(open.placeActionType) }]}
          isPending={create.isPending || update.isPending}
          onSave={(now) => {
            // The dialog closes on success alone, so that after a failure the typed values are
            // still there to try again.
            if (open === 'new') create.mutate(now, { onSuccess: close })
            else update.mutate({ before: open, now }, { onSuccess: close })
          }}
          onClose={close}
        />
      )}
    </Section>
  )
}

/**
 * The tab mounts it only while `open` is set, so the state below starts from `link` at each
 * opening and is dropped on closing. A later change of `link` would not reach fields that are
 * already mounted.
 */
function LinkDialog({
  link,
  types,
  isPending,
  onSave,
  onClose,
}: {
  /** Null for a new one; another keeps its kind. */
  link: ActionLink | null
  /**
   * For an existing link this is just its own kind, so the locked select has a label even when
   * that kind is no longer offered.
   */
  types: Option<string>[]
  /**
   * True while either a creation or an update runs.
   */
  isPending: boolean
  /**
   * Gets a trimmed address and a chosen kind.
   */
  onSave: (form: LinkForm) => void
  /**
   * Called by the cancel button and by the dialog itself; the parent then unmounts it.
   */
  onClose: () => void
}) {
  const { t } = useLanguage()
  const [type, setType] = useState<string | null>(link?.placeActionType ?? null)
  const [uri, setUri] = useState(link?.uri ?? '')
  // A missing flag counts as false, just as it does when the update compares.
  const [isPreferred, setPreferred] = useState(link?.isPreferred === true)
  // Changes only on a click of the main button, so no error appears while one is still typing.
  const [isRefused, setRefused] = useState(false)
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(`googleProfile.action.${link ? 'editTitle' : 'addTitle'}`)}</DialogTitle>
        </DialogHeader>
        <div className="k-form">
          <Field label={t('googleProfile.action.type')} required={!link}>
            <Select<string | null>
              placeholder={t('googleProfile.action.chooseType')}
              options={types}
              disabled={Boolean(link)}
              value={type}
              onValueChange={setType}
            />
          </Field>
          <Field label="URL" required error={isRefused && t('googleProfile.notAnAddress')}>
            <TextInput type="url" placeholder="https://..." value={uri} onValueChange={setUri} />
          </Field>
          <Switch label={t('googleProfile.action.isPreferred')} value={isPreferred} onValueChange={setPreferred} />
        </div>
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <Button
            variant="primary"
            disabled={!type || !uri.trim()}
            busy={isPending}
            onClick={() => {
              // Set in both cases, so that a good address clears an earlier error. The next line
              // has to test the address again, as the new state is not readable before the next
              // render.
              setRefused(!isWebAddress(uri))
              // The button is disabled without a type, which is why `type!` holds here.
              if (isWebAddress(uri)) onSave({ placeActionType: type!, uri: uri.trim(), isPreferred })
            }}
          >
            {t(link ? 'common.save' : 'common.add')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
