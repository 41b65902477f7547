/*
 * Shows tiles for pictures and a row for a document, with nothing stored behind them: the empty
 * handlers are there for the looks of the controls.
 */
import { Download } from 'lucide-react'
import { AddPhoto, Doc, Docs, IconButton, Photo, Photos } from '../../..'

export const about =
  'Pictures as proof and documents by name. Stored files come with FileImage, AttachmentItem and FilePreviewDialog of core/files. To take dropped files, see FileDrop.'

/**
 * The first photo has a child in place of a picture; the second is busy and has none yet.
 */
export const Pictures = () => (
  <Photos>
    <Photo label="Zdjęcie 1" onRemove={() => {}}>
      <span className="bg-well-deep" />
    </Photo>
    <Photo label="Zdjęcie 2" busy />
    <AddPhoto label="Skan" onFiles={() => {}} />
  </Photos>
)

export const Documents = () => (
  <div className="max-w-108">
    <Docs>
      <Doc name="Karta gwarancyjna" note="PDF, 180 kB" onOpen={() => {}}>
        <IconButton icon={Download} label="Pobierz: Karta gwarancyjna" />
      </Doc>
    </Docs>
  </div>
)
