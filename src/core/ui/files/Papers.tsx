import { Camera, FileText, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { IconButton } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'
import { FileInput } from './FileInput'
import './papers.css'

/** Proof in a list: small pictures, which a press shows large. */
export const Photos = ({
  small = false,
  children,
}: {
  /** As high as the field beside them. */ small?: boolean
  children: ReactNode
}) => (
  <div className="k-photos" data-small={small ? '' : undefined}>
    {children}
  </div>
)

export const Photo = ({
  label,
  busy = false,
  onOpen,
  onRemove,
  children,
}: {
  label: string
  /** On its way to the server. */
  busy?: boolean
  onOpen?: () => void
  onRemove?: () => void
  /** The picture; `FileImage` brings one that is stored. */
  children?: ReactNode
}) => {
  const texts = useKitTexts()
  return (
    <span className="k-photo">
      <button type="button" aria-label={label} aria-busy={busy || undefined} disabled={busy} onClick={onOpen}>
        {children}
      </button>
      {onRemove && !busy && (
        <IconButton icon={X} label={texts.fill(texts.remove, { name: label })} onClick={onRemove} />
      )}
    </span>
  )
}

/** Adds a picture: on a phone with the rear camera, unless it may be a document, too. */
export const AddPhoto = ({
  label,
  title,
  accept = 'image/*',
  multiple = false,
  disabled,
  onPress,
  onFiles,
}: {
  /** "Skan", "Zdjęcie" */
  label: string
  /** Of what, where several stand on one page. */
  title?: string
  accept?: string
  multiple?: boolean
  disabled?: boolean
  /** In place of the device's file chooser. */
  onPress?: () => unknown
  onFiles: (files: File[]) => void
}) => (
  <label className="k-photo__add" title={title}>
    <Camera aria-hidden />
    {label}
    <FileInput
      capture={accept === 'image/*' ? 'environment' : undefined}
      className="k-sr"
      aria-label={title}
      {...{ accept, multiple, disabled, onFiles }}
      onClick={
        onPress &&
        ((event) => {
          event.preventDefault()
          void onPress()
        })
      }
    />
  </label>
)

/** Documents by name; the name opens the preview. */
export const Docs = ({ children }: { children: ReactNode }) => <ul className="k-docs">{children}</ul>

export const Doc = ({
  name,
  note,
  onOpen,
  children,
}: {
  name: string
  /** "PDF, 180 kB" */
  note?: ReactNode
  onOpen: () => void
  /** IconButtons: download, remove. */
  children?: ReactNode
}) => (
  <li>
    <button type="button" onClick={onOpen}>
      <FileText aria-hidden />
      <b>{name}</b>
      {note && <span>{note}</span>}
    </button>
    {children}
  </li>
)
