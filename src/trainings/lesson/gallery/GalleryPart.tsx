/*
 * Renders one block of picture buttons and holds back the request for their signed addresses until
 * useNear reports the list as near. The buttons stand there from the start, named by their label,
 * and each gets its image once the answer holds its path. The choice lives in the parent, so that
 * several parts share one chosen path.
 */
import { useQuery } from '@tanstack/react-query'
import { Check } from 'lucide-react'
import { useRef } from 'react'
import { useNear } from '@/core/ui'
import { signedPathsQuery } from '../files/signing'
import type { TrainingImage } from './useTrainingImages'

/** Some pictures of a long gallery: their addresses are asked for together, once they come near the window. */
export function GalleryPart({
  images,
  isFirst,
  chosen,
  onChoose,
}: {
  images: TrainingImage[]
  isFirst: boolean
  chosen: string | null
  onChoose: (path: string) => void
}) {
  const part = useRef<HTMLUListElement>(null)
  const isNear = useNear(part, isFirst)
  const { data: addresses } = useQuery({ ...signedPathsQuery(images.map(({ path }) => path)), enabled: isNear })
  return (
    <ul ref={part} className="k-gallery">
      {images.map(({ path, name }) => (
        <li key={path}>
          <button type="button" aria-label={name} aria-pressed={path === chosen} onClick={() => onChoose(path)}>
            {addresses?.has(path) && <img src={addresses.get(path)} alt={name} loading="lazy" decoding="async" />}
            {path === chosen && <Check aria-hidden />}
          </button>
        </li>
      ))}
    </ul>
  )
}
